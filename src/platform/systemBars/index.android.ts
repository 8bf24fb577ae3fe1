import { setStyle } from 'expo-navigation-bar';

/** Dark buttons on the white pages that the app draws. */
export async function changeSystemButtonColor(): Promise<void> {
  setStyle('dark');
}
