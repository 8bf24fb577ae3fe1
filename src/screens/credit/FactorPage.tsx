import { LineMeter } from '../../components/charts/LineMeter';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { isNarrowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { useReported } from '../../hooks/useOpened';
import { useRouteName } from '../../hooks/useRouteName';
import type { CreditInquiry, FactorTips } from '../../operations/creditResponses';
import { hexToRgba } from '../../utils/colors';
import { formatDateToDoMMMYYYY } from '../../utils/dates';
import { factorPages } from './factorPages';
import { useCreditPart } from './useCreditPart';

type Card = ReturnType<(typeof factorPages)[string]['cards']>[number];

function ValueCard({ card, isHalf }: { card: Card; isHalf: boolean }) {
  const { step, colors, labels, figure, unit, caption } = card;
  const color = colors[step] as Color;
  /** On narrow screens the caption is below the figure, because it would be too small beside it. */
  const isTight = isHalf && isNarrowScreen;
  return (
    <Stack
      width={isHalf ? '48%' : '100%'}
      px="s6"
      pt="s6"
      radius="br60"
      background={hexToRgba(color, 0.15) as Color}
    >
      <Stack
        row={!isTight}
        align={isTight ? 'start' : 'center'}
        justify="between"
        gap={isTight ? undefined : 's2'}
        style={{ minHeight: 48 }}
      >
        <Text preset="large" color={color}>
          {figure}
          {!!unit && (
            <Text preset="h4" color={color}>
              {` ${unit}`}
            </Text>
          )}
        </Text>
        <Stack shrink style={{ maxWidth: unit ? 150 : undefined }}>
          {(isTight ? [caption.join(' ')] : caption).map((line, index) => (
            <Text
              key={index}
              preset={isTight ? 'xsmall' : 'small'}
              align={isTight ? 'left' : 'right'}
              numberOfLines={isHalf ? 1 : undefined}
              adjustsFontSizeToFit={isHalf}
            >
              {line}
            </Text>
          ))}
        </Stack>
      </Stack>
      <LineMeter labels={labels} selectedIndex={step} twoColumns={isHalf} />
    </Stack>
  );
}

const headings = [
  ['', 'main_content'],
  ['Pro Tip:', 'pro_tip'],
  ['What this means', 'what_this_means'],
  ['How’d we get this percentage?', 'how_we_get'],
] as const;

const Advice = ({ tips = {} }: { tips?: FactorTips }) =>
  headings.map(
    ([heading, name]) =>
      !!tips[name] && (
        <Stack key={name} mt="s6">
          {!!heading && (
            <Text preset="small semiBold" role="heading" mb="s1">
              {heading}
            </Text>
          )}
          <Text preset="small" color="secondary">
            {/* The first line break separates two paragraphs, so it becomes an empty line. */}
            {tips[name].replace('\n', '\n\n')}
          </Text>
        </Stack>
      ),
  );

const Inquiries = ({ list = [] }: { list?: CreditInquiry[] }) => (
  <Stack mt="s6" radius="br40" border="grey60" style={{ overflow: 'hidden' }}>
    <Stack p="s4" background="grey70">
      <Text preset="h4" role="heading">
        Credit Inquiries
      </Text>
    </Stack>
    <Stack px="s4">
      {list.map(({ name, type, date }, index) => (
        <FeatureListItem
          key={index}
          hideIcon
          isChildrenWhole
          title={name}
          subtitle={type}
          lastItem={index === list.length - 1}
        >
          <Text preset="small">{formatDateToDoMMMYYYY(date)}</Text>
        </FeatureListItem>
      ))}
    </Stack>
  </Stack>
);

/** The screen of a single factor. The name of the route decides which one. */
export function FactorPage() {
  const name = useRouteName();
  const { title, event, cards, tips } = factorPages[name]!;
  useReported('opened', event);
  const { part, fallback } = useCreditPart('factors');
  const values = cards(part ?? {});
  return (
    <LayoutWrapper title={title} withSafeView withScroll>
      <PageHeading title={title} />
      {fallback ?? (
        <Container>
          <Stack row justify="between" mt="s2">
            {values.map((card, index) => (
              <ValueCard key={index} card={card} isHalf={values.length > 1} />
            ))}
          </Stack>
          <Advice tips={tips(part ?? {})} />
          {name === 'CreditInquiries' && <Inquiries list={part?.creditInquiries?.inquiries} />}
          <Stack height={32} />
        </Container>
      )}
    </LayoutWrapper>
  );
}
