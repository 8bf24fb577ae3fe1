import { observer } from 'mobx-react-lite';
import type { Color } from '../../constants/tokens';
import { useRouteName } from '../../hooks/useRouteName';
import { useServices } from '../../services/useServices';
import { useStores } from '../../stores/useStores';
import { clicked } from '../../telemetry/events';
import { Icon } from '../icons/Icon';
import { HelpSvgImage } from '../icons/svgImages';
import { Press } from '../ui/Press';
import { Text } from '../ui/Text';
import { HeaderControl, NoControl } from './HeaderControl';

interface HeaderRightProps {
  /** Adds a round background to the help button, for use over pictures. */
  isKivoCarousel?: boolean;
  isAuthenticationFlow?: boolean;
  iconBackgroundColor?: Color;
  /** Colour of the help icon. */
  color?: Color;
}

type Kind = 'none' | 'login' | 'settings' | 'help';

/** Which button a screen has at the right end of its header. */
export function kindOf(route: string, isAuthenticationFlow?: boolean): Kind {
  if (route === 'HelpAndSupport' || route === 'CameraPreview') return 'none';
  if (route === 'PhoneNumber' && !isAuthenticationFlow) return 'login';
  return route === 'Account' || route === 'IDInsurance' ? 'settings' : 'help';
}

export const HeaderRight = observer(function HeaderRight({
  isKivoCarousel = false,
  isAuthenticationFlow,
  iconBackgroundColor = 'rgba(0,0,0,0.12)',
  color = 'primary',
}: HeaderRightProps) {
  const { nav } = useServices();
  const { session } = useStores();
  const route = useRouteName();

  function openSettings() {
    const isProtect = route === 'IDInsurance';
    clicked(isProtect ? '(KA) Clicked Settings on Protect Home' : '(KA) Clicked Settings Icon');
    nav.push('PostAuth', { screen: isProtect ? 'ProtectDataSettings' : 'Settings' });
  }

  function openHelp() {
    clicked('(KA) Clicked Help', { screenName: route });
    const params = { returnScreen: route };
    // During the lock set-up the stack `Loose` doesn't exist. The help screen is then opened directly.
    if (session.isBlockedForBiometricRegistration) nav.push('HelpAndSupport', params);
    else nav.push('Loose', { screen: 'HelpAndSupport', params });
  }

  function openSignIn() {
    clicked('(KA) Clicked login on Welcome screen');
    nav.push('PreAuth', { screen: 'SignIn' });
  }

  const kind = kindOf(route, isAuthenticationFlow);
  if (kind === 'none') return <NoControl />;
  if (kind === 'login') {
    return (
      <Press onPress={openSignIn} px="s4" center style={{ alignSelf: 'stretch' }}>
        <Text preset="body bold" underline>
          Login
        </Text>
      </Press>
    );
  }
  if (kind === 'settings') {
    return (
      <HeaderControl label="Settings" onPress={openSettings}>
        <Icon name="settings" />
      </HeaderControl>
    );
  }
  return (
    <HeaderControl label="Help" disc={isKivoCarousel ? iconBackgroundColor : undefined} onPress={openHelp}>
      {HelpSvgImage(color, 24)}
    </HeaderControl>
  );
});
