/*
 * Shows an insurer's offer with its logo, title and button, and reports both its display and a
 * press of the button to analytics. Both events carry the same data, so they can be compared by
 * insurer and variant. A press then opens the modal with the offers.
 */
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useOpened } from '../../hooks/useOpened';
import type { OfferAdUnit } from '../../operations/driveResponses';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

/** The card of an insurer's offer. */
export function AdUnit({ adUnit }: { adUnit: OfferAdUnit }) {
  const { nav } = useServices();
  // The insurer's data may be missing. The card then still renders, with a fixed picture and
  // without the insurer's own texts.
  const { logo, details: texts = {} } = adUnit.insurerData ?? {};
  // A second title marks variant B, although the card itself doesn't show that title. A missing or
  // empty one means A.
  const data = {
    insuranceProvider: adUnit.adUnit?.insurerName,
    ABValue: texts.title2 ? 'B' : 'A',
  };
  useOpened('(KA) Displayed Insurance Offer Card on Kivo Drive Home Screen', data, { iterable: true });

  function open() {
    const action = '(KA) Clicked CTA on Insurance Offer Card on Kivo Drive Home Screen';
    clicked(action, data, { iterable: true });
    // Passes the whole offer along, so the modal receives it as a route parameter.
    nav.push('PostAuth', { screen: 'InsuranceOffersModal', params: { adUnit } });
  }

  // Hiding the overflow clips the picture to the rounded corners. The logo's box is a fifth of the
  // screen wide, for example 78 of 390.
  return (
    <Stack radius={10} border="#EBEBEB" background="white" mb={20} style={{ overflow: 'hidden' }}>
      <CustomImage
        source={pictureAddress('kivo-app/kivodrive/offer_card_image.png')}
        contentFit="cover"
        style={{ width: '100%', height: 140 }}
      />
      <Stack p="s4" gap="s3">
        <CustomImage source={logo} contentPosition="left" style={{ width: screenWidth * 0.2, height: 20 }} />
        <Text role="heading" preset="heading">
          {texts.title1}
        </Text>
        <CustomButton
          label={texts.buttonText ?? ''}
          onPress={open}
          iconSource={<RenderIcon url="images/Back_arrow.png" size={20} tintColor="white" />}
          iconOnRight
        />
      </Stack>
    </Stack>
  );
}
