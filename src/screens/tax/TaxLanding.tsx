import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { ExploreItem } from '../../components/list/ExploreItem';
import { GiftCardDetailDimmer } from '../../components/skeleton/dimmers';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import type { Color } from '../../constants/tokens';
import { useTax } from '../../domains/tax/useTax';
import { useReported } from '../../hooks/useOpened';
import { openInAppBrowser } from '../../platform/browser';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { ReturnFailed } from './ReturnFailed';
import { TaxSummaryCard } from './TaxSummaryCard';

interface Tile {
  title: string;
  description: string;
  icon: string;
  color: Color;
  event: `(KA) ${string}`;
  open: () => void;
}

const to = (screen: 'TaxDocuments' | 'TaxCompare' | 'TaxSuccessStories') => () =>
  services.nav.push('PostAuth', { screen });

const tiles: Tile[] = [
  {
    title: 'Documents',
    description: 'Docs to keep handy while filing your taxes',
    icon: 'taxDocuments',
    color: '#FFF0E9',
    event: '(KA) Clicked Tax documents',
    open: to('TaxDocuments'),
  },
  {
    title: 'Compare',
    description: 'See how Kivo is better than other tax filing apps',
    icon: 'taxCompare',
    color: '#EEEEFE',
    event: '(KA) Clicked Tax compare',
    open: to('TaxCompare'),
  },
  {
    title: 'Tax resources',
    description: 'Tax calculators, Write-offs,  & more',
    icon: 'taxResources',
    color: '#EBF8F4',
    event: '(KA) Clicked Tax resources',
    open: () => openInAppBrowser(`${config.website}/free-online-tax-filing/resources`),
  },
  {
    title: 'Success stories',
    description: 'Check out the tales of our satisfied customers.',
    icon: 'TaxSuccessStories',
    color: '#ECF4FF',
    event: '(KA) Clicked Tax success stories',
    open: to('TaxSuccessStories'),
  },
];

function TaxSummaryGetStarted() {
  const { nav } = useServices();
  return (
    <Stack background="#DAE8FF" radius="br50" align="center" p="s5" gap="s4">
      <Text preset="text40 medium" role="heading" align="center">
        File federal & state taxes for free!
      </Text>
      <CustomImage
        source={pictureAddress('kivo-app/images/TaxLanding2.png')}
        style={{ width: 229, height: 128 }}
      />
      <CustomButton
        label="File taxes now"
        height={52}
        style={{ alignSelf: 'stretch' }}
        onPress={() => {
          report('clicked', '(KA) File your taxes on Tax Banner');
          nav.push('PostAuth', { screen: 'ColumnTax' });
        }}
      />
      <Text preset="xsmall medium" color="#184FB4" align="center">
        A Kivo user gets an average refund of $4,200
      </Text>
    </Stack>
  );
}

export function TaxLanding() {
  const tax = useTax();
  const { taxCompleteData, isLoading } = tax;
  const { taxReturn } = taxCompleteData;
  useReported('clicked', '(KA) Opened Tax Landing Screen');
  if (isLoading) {
    return (
      <LayoutWrapper title="Tax" withSafeView onBackPress={goHome}>
        <Stack mt={54}>
          <Container>
            <GiftCardDetailDimmer />
          </Container>
        </Stack>
      </LayoutWrapper>
    );
  }
  return (
    <LayoutWrapper title="Tax" withSafeView withScroll onBackPress={goHome}>
      <PageHeading title="Tax" />
      <Container>
        <ReturnFailed {...tax} />
        {taxReturn?.status === 'NOT_STARTED' ? (
          <TaxSummaryGetStarted />
        ) : (
          taxReturn && <TaxSummaryCard taxCompleteData={taxCompleteData} />
        )}
        <Stack row wrap mx={-6} mt="s6">
          {tiles.map(({ title, description, icon, color, event, open }) => (
            <Stack key={title} width="50%" px={6} pb="s3">
              <ExploreItem
                title={title}
                description={description}
                imageUri={`icons/${icon}`}
                bgColor={color}
                onPress={() => {
                  report('clicked', event);
                  open();
                }}
              />
            </Stack>
          ))}
        </Stack>
      </Container>
      <CustomImage
        source={pictureAddress('kivo-app/images/taxKivoColumn.png')}
        contentFit="fill"
        style={{ width: '100%', height: 119 }}
      />
    </LayoutWrapper>
  );
}
