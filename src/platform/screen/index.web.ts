import { Dimensions } from 'react-native';

// A browser's screen is the monitor; what the app has is its window.
const window = Dimensions.get('window');

export const { width: screenWidth, height: screenHeight } = window;
export const { width: windowWidth, height: windowHeight } = window;
export const navbarHeight = 0;
