import { HTMLRender } from '../../components/html/HTMLRender';
import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { CreditAlertInfoItem } from '../../components/list/CreditAlertInfoItem';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useParams } from '../../hooks/useParams';
import type { ProtectionAlert } from '../../operations/protectionResponses';
import { formatDateToDDMMMYYYY } from '../../utils/dates';
import { formatCamelCaseToTitleText } from '../../utils/texts';
import { alertKind, darkWebOverview, isFromDarkWeb } from './alertData';

declare module '../../constants/routes' {
  interface ScreenParams {
    ProtectDetailData: { details: ProtectionAlert['alertDetails'] };
  }
}

/** Values of this length or more are shown below their name. */
const LONG_VALUE = 30;

function Property({ name, value }: { name: string; value: unknown }) {
  const title = name === 'ssn' ? 'SSN' : formatCamelCaseToTitleText(name);
  const text = typeof value === 'string' ? value : '';
  if (text.length < LONG_VALUE) return <CreditAlertInfoItem title={title} value={text} />;
  return (
    <>
      <Stack py="s3">
        <Text color="secondary" mb="s1">
          {title}
        </Text>
        <Text preset="body medium">{text}</Text>
      </Stack>
      <Divider noMargin />
    </>
  );
}

export function ProtectDetailData() {
  const { details } = useParams<'ProtectDetailData'>();
  const { class: kind, createdAt, properties } = details ?? {};
  const { title } = alertKind(kind);
  return (
    <LayoutWrapper title={title} withSafeView withScroll>
      <PageHeading title={title} />
      <Container>
        <FeatureListItem
          hideIcon
          title={title}
          subtitle={formatDateToDDMMMYYYY(createdAt) ?? undefined}
          maxContentWidth="100%"
        />
        {isFromDarkWeb(kind) && (
          <Stack my="s4">
            <HTMLRender html={darkWebOverview} />
          </Stack>
        )}
        {!!properties && (
          <Stack mt="s6" mb="s6">
            <Text preset="h3" role="heading" mb="s2">
              Record Details
            </Text>
            {Object.entries(properties).map(([name, value]) => (
              <Property key={name} name={name} value={value} />
            ))}
          </Stack>
        )}
      </Container>
    </LayoutWrapper>
  );
}
