import type { BottomTabNavigationOptions } from '@react-navigation/bottom-tabs';
import { type Color, colors, faces, spacing } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import {
  FeedLineSvgImage,
  FeedSolidSvgImage,
  HomeLineSvgImage,
  HomeSolidSvgImage,
  HubLineSvgImage,
  HubSolidSvgImage,
} from '../icons/svgImages';
import { isLowScreen } from '../ui/screenSize';

const icons = {
  HomeNavigator: [HomeLineSvgImage, HomeSolidSvgImage],
  FeedNavigator: [FeedLineSvgImage, FeedSolidSvgImage],
  ExploreNavigator: [HubLineSvgImage, HubSolidSvgImage],
} as const;

const ICON_SIZE = 22;

export function tabBarDefaultOptions(route: keyof typeof icons, height: number): BottomTabNavigationOptions {
  const [line, solid] = icons[route];
  return {
    headerShown: false,
    tabBarActiveTintColor: colors.primary,
    tabBarInactiveTintColor: colors.primary,
    tabBarStyle: {
      height,
      paddingTop: isLowScreen ? 0 : spacing.s2,
      backgroundColor: colors.white,
      borderTopColor: colors.grey50,
    },
    tabBarLabelPosition: 'below-icon',
    tabBarLabelStyle: { paddingTop: spacing.s1, fontFamily: faces.textRegular },
    tabBarItemStyle: { paddingVertical: isLowScreen ? spacing.s2 : 0 },
    tabBarAllowFontScaling: false,
    tabBarIcon: ({ focused, color }) =>
      focused ? solid(color as Color, ICON_SIZE) : line('dark', ICON_SIZE),
  };
}

/**
 * Options for a navigator with tabs at the top of the screen.
 *
 * @public
 */
export const topTabDefaultOptions = (paddingHorizontal = screenWidth / 25, margin = 8) => ({
  tabBarActiveTintColor: colors.primary,
  tabBarInactiveTintColor: colors.grey30,
  tabBarStyle: { backgroundColor: colors.white, elevation: 0, boxShadow: 'none' },
  tabBarPressColor: colors.primary,
  tabBarPressOpacity: 0.2,
  tabBarItemStyle: {
    width: 'auto',
    paddingVertical: 0,
    paddingHorizontal,
    marginTop: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.grey60,
  },
  tabBarLabelStyle: {
    fontSize: 15,
    textTransform: 'capitalize' as const,
    fontFamily: faces.displaySemibold,
    margin,
  },
  tabBarAllowFontScaling: false,
  tabBarIndicatorStyle: { backgroundColor: colors.primary, height: 4 },
});
