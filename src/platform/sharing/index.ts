import { Share } from 'react-native';

/** The system's share sheet. Rejects when the phone has none. */
export async function shareText(message: string): Promise<'shared' | 'copied'> {
  await Share.share({ message });
  return 'shared';
}
