import { StatusBar } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

/** Dark signs on our light pages, light ones on the few dark grounds. Each screen asks for them anew when it comes back to the front. */
export const ScreenStatusBar = ({ isLight = false }: { isLight?: boolean }) =>
  useInFront() ? (
    <StatusBar animated barStyle={isLight ? 'light-content' : 'dark-content'} showHideTransition="fade" />
  ) : null;
