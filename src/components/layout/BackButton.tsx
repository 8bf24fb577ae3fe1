import type { Color } from '../../constants/tokens';
import { useBackKey } from '../../hooks/useBackKey';
import { useRouteName } from '../../hooks/useRouteName';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { Icon, type IconName } from '../icons/Icon';
import { HeaderControl } from './HeaderControl';

interface BackButtonProps {
  color?: Color;
  icon?: IconName;
  size?: number;
  /** Adds a round background, for use over pictures. */
  isKivoCarousel?: boolean;
  iconBackgroundColor?: Color;
  onPress?: () => unknown;
}

/** The phone's back key always goes back one screen, even if `onPress` replaces the action of the button. */
export function BackButton({
  color = 'grey10',
  icon = 'left',
  size = 22,
  isKivoCarousel = false,
  iconBackgroundColor,
  onPress,
}: BackButtonProps) {
  const { nav } = useServices();
  const screenName = useRouteName();

  useBackKey(() => {
    nav.pop();
    return true;
  });

  function goBack() {
    const action = '(KA) Clicked Back Button';
    clicked(action, { screenName });
    nav.pop();
  }

  return (
    <HeaderControl
      label={icon === 'close' ? 'Close' : 'Back'}
      disc={isKivoCarousel ? (iconBackgroundColor ?? 'rgba(0,0,0,0.12)') : undefined}
      mr="s2"
      onPress={onPress ?? goBack}
    >
      <Icon name={icon} size={size} color={color} />
    </HeaderControl>
  );
}
