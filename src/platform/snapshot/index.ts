import type { View } from 'react-native';

/**
 * Returns a JPEG of a view as a `data:` URL, even if the view is outside of the screen. The view needs a background:
 * whatever is behind it is missing in the picture, and transparent parts become black.
 */
export async function pictureOf(view: View): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  return `data:image/jpeg;base64,${await captureRef(view, { format: 'jpg', quality: 0.8, result: 'base64' })}`;
}
