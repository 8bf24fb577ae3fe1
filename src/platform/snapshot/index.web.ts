import type { View } from 'react-native';

/**
 * The kit believes the ending of a picture's name, though a drawing may stand behind it: that gets a second try. One that
 * doesn't load at all leaves its place empty, as on the page.
 */
const tryAsDrawing = (event: Event | string) =>
  new Promise<void>((resolve) => {
    const image = typeof event === 'string' ? undefined : event.target;
    if (!(image instanceof HTMLImageElement)) return resolve();
    image.onload = image.onerror = () => resolve();
    image.src = image.src.replace(/^data:image\/[\w+]+/, 'data:image/svg+xml');
  });

/** Drawn by the browser itself, letter by letter as on the page. */
export async function pictureOf(view: View): Promise<string> {
  const { toJpeg } = await import('html-to-image');
  return toJpeg(view as unknown as HTMLElement, {
    ...{ quality: 0.8, pixelRatio: 2, backgroundColor: '#FFFFFF' },
    onImageErrorHandler: tryAsDrawing,
  });
}
