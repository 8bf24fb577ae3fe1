import { setStyle } from 'expo-navigation-bar';

/** The app's screens are white, so the system's buttons have to be dark. */
export async function changeSystemButtonColor(): Promise<void> {
  setStyle('dark');
}
