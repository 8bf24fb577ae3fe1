import { NavigationContext, useIsFocused } from '@react-navigation/native';
import { useContext } from 'react';
import { StatusBar } from 'react-native';

const Bar = () => <StatusBar animated barStyle="dark-content" showHideTransition="fade" />;

const BarWhileFocused = () => (useIsFocused() ? <Bar /> : null);

/** Dark signs on our light pages. Each screen asks for them anew when it comes back to the front. */
export const ScreenStatusBar = () => (useContext(NavigationContext) ? <BarWhileFocused /> : <Bar />);
