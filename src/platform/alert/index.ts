import { Alert } from 'react-native';

/**
 * Shows the system's alert, and resolves with whether the user has accepted. Without `refuse` it has a single button.
 */
export const showAlert = (title: string, message: string, accept = 'OK', refuse?: string): Promise<boolean> =>
  new Promise((resolve) => {
    const buttons = [{ text: accept, onPress: () => resolve(true) }];
    if (refuse) buttons.unshift({ text: refuse, onPress: () => resolve(false) });
    Alert.alert(title, message, buttons, { cancelable: false });
  });
