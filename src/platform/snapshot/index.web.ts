import type { View } from 'react-native';

/** Drawn by the browser itself, letter by letter as on the page. */
export async function pictureOf(view: View): Promise<string> {
  const { toJpeg } = await import('html-to-image');
  return toJpeg(view as unknown as HTMLElement, { quality: 0.8, pixelRatio: 2, backgroundColor: '#FFFFFF' });
}
