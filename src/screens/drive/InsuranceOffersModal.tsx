import { useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { WebPage } from '../../components/web/WebPage';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { getKivodriverStatus } from '../../operations/drive';
import type { OfferAdUnit } from '../../operations/driveResponses';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { withoutNulls } from '../../utils/records';
import { KivoDriveHomeDimmer } from './KivoDriveHomeDimmer';

declare module '../../constants/routes' {
  interface ScreenParams {
    InsuranceOffersModal: { adUnit: OfferAdUnit };
  }
}

const toMarketing = { iterable: true };

function Offer({ offer, onOpen }: { offer: OfferAdUnit; onOpen: () => void }) {
  const { title, logoUrl, buttonText, buttonClickUrl } = offer.adUnit ?? {};
  const { title1, title2, description, list, footerText2 } = offer.insurerData?.details ?? {};
  return (
    <>
      <PageHeading title={title || 'Insurance Offers'} />
      <Container>
        <ProgressiveImage
          source={pictureAddress('kivo-app/images/insuranceOffers.png')}
          style={{ width: screenWidth * 0.9, maxWidth: '100%', height: screenWidth * 0.5, borderRadius: 20 }}
        />
        {!!logoUrl && (
          <CustomImage
            source={logoUrl}
            contentPosition="left"
            style={{ width: screenWidth * 0.2, height: 20, marginVertical: 20 }}
          />
        )}
        {!offer.adUnit && !offer.insurerData && (
          <Text color="secondary" align="center" mt="s6">
            There is no offer for you right now.
          </Text>
        )}
        <Stack gap="s2">
          {!!title1 && <Text preset="body semiBold">{title1}</Text>}
          {!!description && <Text preset="small">{description}</Text>}
          {!!title2 && <Text preset="body medium">{title2}</Text>}
          {list?.map((entry) => (
            <Text key={entry} preset="small" color="secondary">{`• ${entry}`}</Text>
          ))}
        </Stack>
        {!!buttonClickUrl && <CustomButton label={buttonText || 'Get Offer'} mt={25} onPress={onOpen} />}
        <Text preset="small" color="secondary" align="center" my="s6">
          {footerText2 || 'Offer terms and conditions apply.'}
        </Text>
      </Container>
    </>
  );
}

/** Loads the offer and shows it. `onOpen` is called with the address of the insurer's web page. */
function LoadedOffer({ provider, onOpen }: { provider?: string; onOpen: (url: string) => void }) {
  useOpened('(KA) Opened Insurance Offers Screen', { insuranceProvider: provider }, toMarketing);
  const { nav } = useServices();
  const { data, hasFailed, reload } = useGraphQL(getKivodriverStatus);
  const offer = withoutNulls(data?.getKivodriverStatus?.adUnit) ?? {};
  return (
    <LayoutWrapper
      title="Insurance Offers"
      withSafeView
      withScroll
      onBackPress={() => {
        clicked('(KA) Clicked Close on Insurance Offers Screen', undefined, toMarketing);
        nav.pop();
      }}
    >
      {data ? (
        <Offer
          offer={offer}
          onOpen={() => {
            clicked('(KA) Clicked Get Your Discount on Insurance Offers Screen', undefined, toMarketing);
            onOpen(offer.adUnit?.buttonClickUrl ?? '');
          }}
        />
      ) : hasFailed ? (
        <>
          <PageHeading title="Insurance Offers" />
          <LoadFailed onRetry={reload} />
        </>
      ) : (
        <KivoDriveHomeDimmer />
      )}
    </LayoutWrapper>
  );
}

/**
 * Shows the offer first. Its button opens the insurer's web page in the same screen. `LoadedOffer` is closed then: on a
 * new day it reloads, and an expired token would sign the user out while they fill in that page.
 */
export function InsuranceOffersModal() {
  const { adUnit } = useParams<'InsuranceOffersModal'>();
  const provider = adUnit?.adUnit?.insurerName;
  const [url, setUrl] = useState<string>();
  if (url === undefined) return <LoadedOffer provider={provider} onOpen={setUrl} />;
  return (
    <LayoutWrapper title="Insurance Offers" withSafeView>
      <WebPage url={url} label={provider ?? 'Insurance offer'} />
    </LayoutWrapper>
  );
}
