import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { usePendingGuard } from '../../components/button/usePendingGuard';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Switch } from '../../components/ui/Switch';
import { textStyle } from '../../constants/tokens';
import { useOpened } from '../../hooks/useOpened';
import type { BiometryType } from '../../platform/biometrics';
import { askForCurrentLock } from '../../security/askForCurrentLock';
import { getAvailableSensor } from '../../security/setupBiometric';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';
import { opened } from '../../telemetry/events';

const sensors = {
  Biometrics: { title: 'Biometric ID', icon: 'icons/faceid', withBorder: true },
  FaceID: { title: 'Face ID', icon: 'icons/faceid', withBorder: true },
  TouchID: { title: 'Touch ID', icon: 'icons/touchid', withBorder: false },
} as const;

interface LockRowProps {
  title: string;
  icon: string;
  withBorder: boolean;
  isOn: boolean;
  onChange: () => Promise<void>;
}

function LockRow({ title, icon, withBorder, isOn, onChange }: LockRowProps) {
  const change = usePendingGuard(onChange);
  return (
    <FeatureListItem
      title={title}
      titleStyle={textStyle('body')}
      iconUri={icon}
      iconSize={24}
      lastItem={!withBorder}
      isChildrenWhole
      isReadByChildren
    >
      <Switch label={title} value={isOn} onChange={change} />
    </FeatureListItem>
  );
}

/** Before a lock is turned off, the user has to pass it. Otherwise anyone who holds the phone could remove it. */
export default observer(function SecuritySettings() {
  useOpened('(KA) Opened Security & Control Settings ');
  const { nav } = useServices();
  const { settings } = useStores();
  const [kind, setKind] = useState<BiometryType>();
  useEffect(() => {
    getAvailableSensor().then(
      ({ biometryType }) => setKind(biometryType),
      () => undefined,
    );
  }, []);

  async function changePasscode() {
    const { kivoPIN, kivoPINEnabled } = settings;
    // A PIN that was turned off is still saved, so it only has to be turned on again.
    if (!kivoPINEnabled && kivoPIN) return settings.setKivoPINEnabled(true);
    if (!(await askForCurrentLock())) return;
    if (kivoPINEnabled) return settings.setKivoPINEnabled(false);
    nav.push('Loose', { screen: 'EnterPIN', params: { PINScreenType: 'set', allowBack: true, closes: 2 } });
  }

  async function changeSensor() {
    const { biometricEnabled } = settings;
    if (biometricEnabled && !(await askForCurrentLock())) return;
    // This event is also sent when the sensor is turned off.
    opened('(KA) Enabled Biometric ID on Security & Control Settings ');
    settings.setBiometricEnabled(!biometricEnabled);
  }

  return (
    <LayoutWrapper title="Login & security" withSafeView withScroll>
      <PageHeading title="Login & security" />
      <Container>
        <LockRow
          title="Passcode"
          icon="icons/settings_passcode"
          withBorder
          isOn={settings.kivoPINEnabled}
          onChange={changePasscode}
        />
        {!!kind && <LockRow {...sensors[kind]} isOn={settings.biometricEnabled} onChange={changeSensor} />}
      </Container>
    </LayoutWrapper>
  );
});
