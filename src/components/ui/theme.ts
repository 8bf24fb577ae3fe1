import { DarkTheme, DefaultTheme, type Theme } from '@react-navigation/native';
import { Appearance, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { palette, schemes } from '../../constants/tokens';
import { stores } from '../../stores/stores';
import { loadFaces } from './loadFaces';

interface AppearanceChoice {
  value: 'light' | 'dark';
  /** Follow the device. */
  system: boolean;
}

/** Room for the icons and words of the tab bar. */
export const BOTTOM_TABBAR_HEIGHT = Platform.OS === 'ios' ? 80 : 75;

/** The tab bar as it is drawn: Android lays the phone's own keys over its lower end. */
export const tabBarHeightOn = (system: string, keys: number): number =>
  BOTTOM_TABBAR_HEIGHT + (system === 'android' ? keys : 0);

export const useTabBarHeight = () => tabBarHeightOn(Platform.OS, useSafeAreaInsets().bottom);

const chosen = (): AppearanceChoice => ({
  value: stores.ui.appearance,
  system: stores.ui.isSystemAppearance,
});

const schemeOf = ({ value, system }: AppearanceChoice) => (system ? Appearance.getColorScheme() : value);

/** Colours that follow the appearance. Everything else looks the same by day and by night. */
export const getSchemeColors = (choice = chosen()) => schemes[schemeOf(choice) === 'dark' ? 'dark' : 'light'];

export function getNavigationTheme(choice = chosen()): Theme {
  const scheme = schemeOf(choice);
  if (scheme !== 'dark' && scheme !== 'light') return DefaultTheme;
  const { bgColor, textColor } = schemes[scheme];
  const base = scheme === 'dark' ? DarkTheme : DefaultTheme;
  const own = { primary: palette.primary, background: bgColor, card: bgColor, text: textColor };
  return { ...base, dark: scheme === 'dark', colors: { ...base.colors, ...own } };
}

export const getHeaderBlurEffect = (choice = chosen()): 'regular' | 'light' | 'dark' =>
  choice.system ? 'regular' : choice.value;

/** Called once, before the first screen is drawn. */
export const configureDesignSystem = loadFaces;
