import { DarkTheme, DefaultTheme, type Theme } from '@react-navigation/native';
import { Appearance, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { palette, schemes } from '../../constants/tokens';
import { stores } from '../../stores/stores';
import { loadFaces } from './loadFaces';

interface AppearanceChoice {
  value: 'light' | 'dark';
  /** Follows the device, and ignores `value`. */
  system: boolean;
}

/** Height of the tab bar without Android's navigation bar. */
export const BOTTOM_TABBAR_HEIGHT = Platform.OS === 'ios' ? 80 : 75;

/** On Android the navigation bar covers the lower end of the tab bar, so the tab bar is higher by as much. */
export const tabBarHeightOn = (system: string, navigationBar: number): number =>
  BOTTOM_TABBAR_HEIGHT + (system === 'android' ? navigationBar : 0);

export const useTabBarHeight = () => tabBarHeightOn(Platform.OS, useSafeAreaInsets().bottom);

const chosen = (): AppearanceChoice => ({
  value: stores.ui.appearance,
  system: stores.ui.isSystemAppearance,
});

const schemeOf = ({ value, system }: AppearanceChoice) => (system ? Appearance.getColorScheme() : value);

/** Only these colours follow the appearance. The rest of the app always looks the same. */
export const getSchemeColors = (choice = chosen()) => schemes[schemeOf(choice) === 'dark' ? 'dark' : 'light'];

export function getNavigationTheme(choice = chosen()): Theme {
  const scheme = schemeOf(choice);
  if (scheme !== 'dark' && scheme !== 'light') return DefaultTheme;
  const { bgColor, textColor } = schemes[scheme];
  const base = scheme === 'dark' ? DarkTheme : DefaultTheme;
  const schemeColors = { primary: palette.primary, background: bgColor, card: bgColor, text: textColor };
  return { ...base, dark: scheme === 'dark', colors: { ...base.colors, ...schemeColors } };
}

export const getHeaderBlurEffect = (choice = chosen()): 'regular' | 'light' | 'dark' =>
  choice.system ? 'regular' : choice.value;

/** Called once, before the first screen is rendered. */
export const configureDesignSystem = loadFaces;
