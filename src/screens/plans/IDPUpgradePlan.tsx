import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FixedBottomSheetWrapper } from '../../components/sheet/FixedBottomSheetWrapper';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import { screenWidth } from '../../platform/screen';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

const SampleInsurance = () => (
  <Stack p="s4" gap="s2" border="grey60" radius="br40">
    <Stack row align="center" gap="s2">
      <RenderIcon url="icons/idp_verified" size={20} />
      <Text preset="h4">ID theft insurance</Text>
    </Stack>
    <Text color="secondary">You're insured up to</Text>
    <Text preset="h1">$1 Million</Text>
    <Text preset="medium">Learn More →</Text>
  </Stack>
);

const side = screenWidth * 0.55;

/** A sample of the identity protection screen, behind an offer to subscribe. */
export default function IDPUpgradePlan() {
  useOpened('(KA) Opened Upgrade Plan Pop Up');
  const { nav } = useServices();
  return (
    <Stack fill>
      {/* Phones that can't blur show the sample behind the sheet's dark background only. */}
      <Stack fill aria-hidden style={{ filter: 'blur(5px)', pointerEvents: 'none' }}>
        <LayoutWrapper title="Protect">
          <PageHeading title="Protect" />
          <Container>
            <SampleInsurance />
          </Container>
        </LayoutWrapper>
      </Stack>
      <FixedBottomSheetWrapper height={570} label="Subscribe to access">
        <KivoBottomSheet
          imageUrl={pictureAddress('kivo-app/images/idpUpgrade.png')}
          imageSize={{ width: side, height: side }}
          title="Subscribe to access"
          description="Get access to lower transfer costs, credit monitoring, Identity theft protection, unlimited cashbacks and more."
          buttonLabel="Choose Plan"
          onButtonPress={() => {
            clicked('(KA) Clicked Choose a Plan on Upgrade Plan Pop Up');
            nav.push('PostAuth', { screen: 'ChoosePlan' });
          }}
          linkLabel="Not now"
          onLinkPress={goHome}
        />
      </FixedBottomSheetWrapper>
    </Stack>
  );
}
