import { Linking } from 'react-native';

export const sendIntent = (action: string): Promise<void> => Linking.sendIntent(action);
