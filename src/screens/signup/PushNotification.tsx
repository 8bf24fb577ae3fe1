import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { FeedbackState } from '../../components/result/FeedbackState';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { NextPage } from '../../constants/routes';
import { leaveFor, usePushNotification } from '../../domains/user/usePushNotification';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { getFlowNameForMixpanel } from '../../telemetry/PushEvent';

declare module '../../constants/routes' {
  interface ScreenParams {
    PushNotification: { returnScreen: NextPage };
  }
}

export default function PushNotification() {
  const { returnScreen = 'back' } = useParams<'PushNotification'>();
  const flowName = getFlowNameForMixpanel(stores.global.flow);

  useOpened('(KA) Opened In case you Drop Push Notifcation Screen ', { flowName });
  const { loading, handleAllowPushNotificationInBottomSheet } = usePushNotification(returnScreen);

  if (loading) {
    return (
      <Stack fill center background="white" gap="s6" p="s6">
        <CustomActivityIndicator size={100} />
        <Text color="secondary" align="center" role="status">
          Checking Push Notification Permission
        </Text>
      </Stack>
    );
  }
  return (
    <FeedbackState
      isSplitView
      splitImageViewBgColor="#FFCF70"
      imageURL="kivo-app/images/pushNotificationNew.png"
      imageSize={{ width: screenWidth, height: screenWidth }}
      title="In case you drop..."
      info="If you drop due to low battery or network issues, we will send you a push notification or a link to start from where you left off"
      buttonLabel="Allow notifications"
      onButtonPress={() => {
        clicked('(KA) Clicked Allow notifications on Push notification permissions', { flowName });
        return handleAllowPushNotificationInBottomSheet();
      }}
      linkLabel="Not now"
      linkLabelUnderline
      onLinkPress={() => {
        clicked('(KA) Clicked Not now on Push Notification permissions', { flowName });
        leaveFor(returnScreen);
      }}
    />
  );
}
