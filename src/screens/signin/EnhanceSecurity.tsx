import { useEffect, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { FeedbackState } from '../../components/result/FeedbackState';
import { Stack } from '../../components/ui/Stack';
import { useParams } from '../../hooks/useParams';
import { type BiometryType, biometrics } from '../../platform/biometrics';
import { screenWidth } from '../../platform/screen';
import { openHeldLink } from '../../push/heldLink';
import {
  getAvailableSensor,
  openSensorSettings,
  sensorImageMapping,
  sensorTextMapping,
} from '../../security/setupBiometric';
import { navigateToHomeScreen } from '../../services/goHome';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import { getFlowNameForMixpanel } from '../../telemetry/PushEvent';

declare module '../../constants/routes' {
  interface ScreenParams {
    EnhanceSecurity: { subscribedUser: boolean };
  }
}

/** Lets the user unlock the app with the phone's own lock. */
export default function EnhanceSecurity() {
  const { subscribedUser } = useParams<'EnhanceSecurity'>();
  const [sensor, setSensor] = useState<BiometryType | undefined>('Biometrics');
  const flowName = `${getFlowNameForMixpanel(stores.global.flow)} (${subscribedUser ? '' : 'Not '}Subscribed User)`;

  useEffect(() => {
    opened('(KA) Opened Enhanced Security screen', { flowName });
    getAvailableSensor().then(({ available, biometryType }) => {
      setSensor(biometryType);
      if (!available || !biometryType) return;
      opened(`(KA) Opened Enable ${biometryType === 'FaceID' ? 'Face' : 'Touch'} ID`, { flowName });
      const { settings } = stores;
      settings.setBiometricSensorAvailable(biometryType === 'Biometrics');
      settings.setFaceSensorAvailable(biometryType === 'FaceID');
      settings.setTouchSensorAvailable(biometryType === 'TouchID');
    });
  }, []);

  async function enable() {
    const { settings, session } = stores;
    const { biometryType } = await getAvailableSensor();
    if (!biometryType) return openSensorSettings().catch(() => undefined);
    clicked(`(KA) Clicked Use ${sensor === 'FaceID' ? 'Face' : 'Touch'} ID`, { flowName });
    // This asks for the phone's lock directly: `setupBiometric` would ask for the PIN, which this lock replaces.
    const isPassed = await biometrics.prompt(`Confirm ${sensorTextMapping[biometryType]}`).catch(() => false);
    if (!isPassed) return;
    settings.setBiometricEnabled(true);
    settings.setKivoPINEnabled(false);
    settings.setKivoPIN('');
    session.setIsBlockedForBiometricRegistration(false);
    navigateToHomeScreen();
    openHeldLink();
  }

  if (sensor) {
    return (
      <FeedbackState
        pageTitle="Enhance Security"
        isSplitView
        splitImageViewBgColor="white"
        imageURL={sensorImageMapping[sensor]}
        imageRounded
        title="Enhance Security"
        title1Liner
        info={`Enable ${sensor} to login, send, withdraw or access instant cash`}
        buttonLabel={`Enable ${sensorTextMapping[sensor]}`}
        onButtonPress={enable}
      />
    );
  }
  const side = screenWidth * 0.7;
  return (
    <LayoutWrapper title="Enhanced Security" withSafeView>
      <PageHeading
        title="Allow Enhanced Security"
        subTitle="Get enhanced security on Kivo when you login, send, withdraw or access instant cash."
      />
      <Stack fill center>
        <CustomImage
          source={pictureAddress('kivo-app/images/allow_device_lock.png')}
          style={{ width: side, height: side }}
        />
      </Stack>
      <StickyFooter noBorder>
        <CustomButton label="Enable Security" onPress={enable} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
