import type { View } from 'react-native';

/** A view as a picture, also where nobody sees it. Gives the address of a JPEG file. */
export async function pictureOf(view: View): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view, { format: 'jpg', quality: 0.8 });
}
