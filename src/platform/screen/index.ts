import { Dimensions } from 'react-native';

// Read only once, because the native projects disable rotation and resizing.
const screen = Dimensions.get('screen');
const window = Dimensions.get('window');

export const { width: screenWidth, height: screenHeight } = screen;
export const { width: windowWidth, height: windowHeight } = window;
/** @public The height of the system's navigation bar. */
export const navbarHeight = screenHeight - windowHeight;
