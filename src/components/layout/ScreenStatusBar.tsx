import { StatusBar } from 'react-native';
import { useInFront } from '../../hooks/useInFront';

/** Dark signs on our light pages. Each screen asks for them anew when it comes back to the front. */
export const ScreenStatusBar = () =>
  useInFront() ? <StatusBar animated barStyle="dark-content" showHideTransition="fade" /> : null;
