import { Share } from 'react-native';

/** The system's share sheet. Rejects when the phone has none. */
export async function shareText(message: string): Promise<void> {
  await Share.share({ message });
}
