import type { ComponentProps } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FixedBottomSheetWrapper } from '../../components/sheet/FixedBottomSheetWrapper';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { useOpened } from '../../hooks/useOpened';
import { clicked } from '../../telemetry/events';

type Body = Omit<ComponentProps<typeof KivoBottomSheet>, 'imageUrl'>;

/** Can only be closed by one of its two buttons. */
const SubscribeAlert = ({ picture, ...body }: Body & { picture: string }) => (
  <FixedBottomSheetWrapper height={540} label={body.title}>
    <KivoBottomSheet
      showDashOnTop
      centerContent
      imageUrl={pictureAddress(`kivo-app/images/${picture}`)}
      imageSize={{ width: 178, height: 169, marginVertical: 15 }}
      {...body}
    />
  </FixedBottomSheetWrapper>
);

interface AllowPushNotificationAlertProps {
  allowNotification: () => unknown;
  continueWithoutSubscription: () => unknown;
}

export function AllowPushNotificationAlert(props: AllowPushNotificationAlertProps) {
  useOpened('(KA) Opened Allow Notification (Push Not Enabled)');
  return (
    <SubscribeAlert
      picture="enable-push-notif_zi0ujx.png"
      title="Allow notifications"
      addDescriptionFont
      description={"To deliver Kivo's services, we need to\nbe able to send timely notifications."}
      buttonLabel="Allow & Subscribe "
      onButtonPress={() => {
        clicked('(KA) Clicked Allow Notifcation and Subscribe (Push Not Enabled)');
        return props.allowNotification();
      }}
      linkLabel="Continue without subscription"
      onLinkPress={() => {
        clicked('(KA) Clicked Cotinue without Subscribing on Allow Notifcation Screen (Push Not Enabled)');
        props.continueWithoutSubscription();
      }}
    />
  );
}

interface BasicPlanAlertProps {
  onChoosePlusOrProPress: () => unknown;
  onNoIDontWantBrella: () => unknown;
  isUpgrade?: boolean;
}

/** For users who want the cash advance, but have selected the plan without it. */
export const BasicPlanAlert = ({
  onChoosePlusOrProPress,
  onNoIDontWantBrella,
  isUpgrade,
}: BasicPlanAlertProps) => (
  <SubscribeAlert
    picture="basic-plan-alert-banner"
    title="Basic Plan doesn’t provide access to emergency cash"
    description={`Emergency cash is available only in Plus and Pro plans. ${isUpgrade ? '' : 'Still want to subscribe to Basic plan?'}`}
    buttonLabel="Choose Plus or Pro plan"
    onButtonPress={onChoosePlusOrProPress}
    linkLabel="No, I don’t want emergency cash"
    onLinkPress={onNoIDontWantBrella}
  />
);
