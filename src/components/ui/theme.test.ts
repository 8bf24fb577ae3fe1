import { DefaultTheme } from '@react-navigation/native';
import { Appearance } from 'react-native';
import {
  BOTTOM_TABBAR_HEIGHT,
  getHeaderBlurEffect,
  getNavigationTheme,
  getSchemeColors,
  tabBarHeightOn,
} from './theme';

const device = jest.spyOn(Appearance, 'getColorScheme');

test.each([
  // device, value, system, dark, bg2Color, blur
  ['dark', 'light', true, true, '#6B6B6B', 'regular'],
  ['light', 'dark', true, false, '#000000', 'regular'],
  ['dark', 'light', false, false, '#000000', 'light'],
  ['light', 'dark', false, true, '#6B6B6B', 'dark'],
] as const)(
  'device %s, setting %s, follows the device: %s',
  (scheme, value, system, dark, bg2Color, blur) => {
    device.mockReturnValue(scheme);
    const choice = { value, system };
    expect(getNavigationTheme(choice)).toMatchObject({ dark, colors: { primary: '#000000' } });
    expect(getSchemeColors(choice).bg2Color).toBe(bg2Color);
    expect(getHeaderBlurEffect(choice)).toBe(blur);
  },
);

test('a device without a scheme gets the standard theme; a fresh app follows the device', () => {
  device.mockReturnValue('unspecified');
  expect(getNavigationTheme()).toBe(DefaultTheme);
  device.mockReturnValue('dark');
  expect(getNavigationTheme().dark).toBe(true);
});

test('on Android the tab bar is higher by the height of the navigation bar', () => {
  expect(tabBarHeightOn('android', 48)).toBe(BOTTOM_TABBAR_HEIGHT + 48);
  expect(tabBarHeightOn('ios', 34)).toBe(BOTTOM_TABBAR_HEIGHT);
});
