import { Dimensions } from 'react-native';

// The screen would be the whole monitor, so use the window's size.
const window = Dimensions.get('window');

export const { width: screenWidth, height: screenHeight } = window;
export const { width: windowWidth, height: windowHeight } = window;
export const navbarHeight = 0;
