import { Alert } from 'react-native';
import { whenActive } from '../appState/whenActive';
import { splash } from '../splash';

let openAlerts = 0;

export const isAlertOpen = (): boolean => openAlerts > 0;

/**
 * Shows the system's alert, and resolves with whether the user has accepted. Without `refuse` it has a single button.
 */
export async function showAlert(
  title: string,
  message: string,
  accept = 'OK',
  refuse?: string,
): Promise<boolean> {
  await whenActive();
  // Android shows no alert while the splash screen keeps the app from drawing.
  splash.hide();
  openAlerts += 1;
  const isAccepted = await new Promise<boolean>((resolve) => {
    const buttons = [{ text: accept, onPress: () => resolve(true) }];
    if (refuse) buttons.unshift({ text: refuse, onPress: () => resolve(false) });
    // Android closes an alert when another one opens. Without `onDismiss`, the first one's caller would wait forever.
    Alert.alert(title, message, buttons, { cancelable: false, onDismiss: () => resolve(false) });
  });
  openAlerts -= 1;
  return isAccepted;
}
