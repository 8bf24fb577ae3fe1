import { Dimensions } from 'react-native';

// Read once: the app stays upright, so its screen never changes size.
const screen = Dimensions.get('screen');
const window = Dimensions.get('window');

export const { width: screenWidth, height: screenHeight } = screen;
export const { width: windowWidth, height: windowHeight } = window;
/** @public Room that the system's navigation bar takes. */
export const navbarHeight = screenHeight - windowHeight;
