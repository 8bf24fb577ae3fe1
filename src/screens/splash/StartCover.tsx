/** On iPhones and in browsers the splash screen of the system or the page covers the app during its start. */
export const StartCover = () => null;
