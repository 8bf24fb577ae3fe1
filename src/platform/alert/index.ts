import { Alert } from 'react-native';

/** The system's own alert; done when its button was pressed. */
export const showAlert = (title: string, message: string, button = 'OK'): Promise<void> =>
  new Promise((resolve) => {
    Alert.alert(title, message, [{ text: button, onPress: () => resolve() }], { cancelable: false });
  });
