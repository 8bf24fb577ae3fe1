import { StatusBar } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

/**
 * Dark icons for light screens, light icons for dark ones. Each screen sets them again when it returns to the front.
 */
export const ScreenStatusBar = ({ isLight = false }: { isLight?: boolean }) =>
  useInFront() ? (
    <StatusBar animated barStyle={isLight ? 'light-content' : 'dark-content'} showHideTransition="fade" />
  ) : null;
