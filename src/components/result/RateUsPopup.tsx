import { type Ref, useState } from 'react';
import { useLater } from '../../hooks/useLater';
import { appPlatform } from '../../platform/device';
import { goHome } from '../../services/goHome';
import { openStorePage } from '../../services/openStorePage';
import { clicked } from '../../telemetry/events';
import { CustomButton } from '../button/CustomButton';
import { CustomImage } from '../image/CustomImage';
import { pictureAddress } from '../image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../sheet/CustomBottomSheet';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { mutationRateUsAction } from './sendFeedback';

interface RateUsPopupProps {
  bottomSheetModalRef: Ref<SheetHandle>;
  /** Screen name in analytics events. */
  title: string;
}

/** Opens after a thumbs-up and asks for a rating in the app store. */
export function RateUsPopup({ bottomSheetModalRef, title }: RateUsPopupProps) {
  const [pending, setPending] = useState<'rateUs' | 'maybeLater'>();
  const { later } = useLater();
  const store = appPlatform === 'ios' ? 'App Store' : 'Play Store';

  async function sendAnswer(action: 'rateUs' | 'maybeLater') {
    setPending(action);
    await mutationRateUsAction({ action });
    setPending(undefined);
  }
  async function rateUs() {
    clicked('(KA) Clicked rate us on nudge for rate us screen (rate)', { screenName: title });
    await sendAnswer('rateUs');
    await openStorePage();
  }
  async function remindLater() {
    clicked('(KA) Clicked Remind me later on nudge for rate us screen (rate)', { screenName: title });
    await sendAnswer('maybeLater');
    later(goHome);
  }

  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[600]}
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      label="Rate us"
    >
      <Stack fill align="center" justify="between" pb="s8">
        <Stack align="center" pt="s6" gap="s3">
          <CustomImage
            source={pictureAddress('kivo-app/images/rate-us.png')}
            style={{ width: 210, height: 202 }}
          />
          <Text preset="headingLarge" role="heading" align="center">
            Happy to hear that
          </Text>
          <Text color="secondary" align="center">{`Spread the word by rating us on ${store}`}</Text>
        </Stack>
        <Stack gap="s3" width="100%">
          <CustomButton label={pending === 'rateUs' ? 'Loading...' : 'Rate us'} onPress={rateUs} />
          <CustomButton
            label={pending === 'maybeLater' ? 'Loading...' : 'Remind me later'}
            outline
            onPress={remindLater}
          />
        </Stack>
      </Stack>
    </CustomBottomSheet>
  );
}
