import type { View } from 'react-native';

/**
 * html-to-image derives the type of an image from its file name, but some names end in ".png" and contain an SVG. So
 * images that fail are tried as SVG. If that fails too, the picture is created without them.
 */
const retryAsSvg = (event: Event | string) =>
  new Promise<void>((resolve) => {
    const image = typeof event === 'string' ? undefined : event.target;
    if (!(image instanceof HTMLImageElement)) return resolve();
    image.onload = image.onerror = () => resolve();
    image.src = image.src.replace(/^data:image\/[\w+]+/, 'data:image/svg+xml');
  });

/**
 * Texts can be slightly wider in the picture than on the page. A text of one line must not wrap there, because the
 * second line would cover what follows.
 */
function preventWrapping(view: HTMLElement): () => void {
  const texts = [...view.querySelectorAll<HTMLElement>('[dir="auto"]')];
  const isOneLine = (text: HTMLElement) =>
    text.offsetHeight < 2.2 * Number.parseFloat(getComputedStyle(text).fontSize);
  const oneLiners = texts.filter(isOneLine);
  for (const { style } of oneLiners) style.whiteSpace = 'pre';
  return () => {
    for (const { style } of oneLiners) style.whiteSpace = '';
  };
}

/** Like on phones, transparent parts become black. */
export async function pictureOf(view: View): Promise<string> {
  const { toJpeg } = await import('html-to-image');
  const element = view as unknown as HTMLElement;
  const restoreWrapping = preventWrapping(element);
  return toJpeg(element, { quality: 0.8, pixelRatio: 2, onImageErrorHandler: retryAsSvg }).finally(
    restoreWrapping,
  );
}
