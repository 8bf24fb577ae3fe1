import { Dimensions, Platform } from 'react-native';

// Read only once, because the native projects disable rotation and resizing.
const window = Dimensions.get('window');
// On Android, the window doesn't include the system's navigation bar. On an iPad the app runs in a window that can be
// much smaller than the screen.
const screen = Platform.OS === 'ios' ? window : Dimensions.get('screen');

export const { width: screenWidth, height: screenHeight } = screen;
export const { width: windowWidth, height: windowHeight } = window;
/** @public The height of the system's navigation bar. */
export const navbarHeight = screenHeight - windowHeight;
