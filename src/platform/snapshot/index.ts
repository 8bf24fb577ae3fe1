import type { View } from 'react-native';

/**
 * A view as a picture, also where nobody sees it. Gives a JPEG as a `data:` address. The view has to cover its ground:
 * what is behind it isn't in the picture, and what is clear turns black.
 */
export async function pictureOf(view: View): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  return `data:image/jpeg;base64,${await captureRef(view, { format: 'jpg', quality: 0.8, result: 'base64' })}`;
}
