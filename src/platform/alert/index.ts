import { Alert } from 'react-native';

/** The system's own alert: whether it was accepted. Without a second button there is no other way. */
export const showAlert = (title: string, message: string, accept = 'OK', refuse?: string): Promise<boolean> =>
  new Promise((resolve) => {
    const buttons = [{ text: accept, onPress: () => resolve(true) }];
    if (refuse) buttons.unshift({ text: refuse, onPress: () => resolve(false) });
    Alert.alert(title, message, buttons, { cancelable: false });
  });
