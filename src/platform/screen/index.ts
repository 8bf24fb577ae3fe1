import { Dimensions } from 'react-native';

// Read once: the phones’ projects keep the app upright, and at the size that it began with.
const screen = Dimensions.get('screen');
const window = Dimensions.get('window');

export const { width: screenWidth, height: screenHeight } = screen;
export const { width: windowWidth, height: windowHeight } = window;
/** @public Room that the system's navigation bar takes. */
export const navbarHeight = screenHeight - windowHeight;
