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

/**
 * In the picture, letters can take a little more room than they were given on the page. What stands on one line has to
 * stay on it: a second one would lie over what follows.
 */
function holdLines(view: HTMLElement): () => void {
  const texts = [...view.querySelectorAll<HTMLElement>('[dir="auto"]')];
  const isOneLine = (text: HTMLElement) =>
    text.offsetHeight < 2.2 * Number.parseFloat(getComputedStyle(text).fontSize);
  const held = texts.filter(isOneLine);
  for (const { style } of held) style.whiteSpace = 'pre';
  return () => {
    for (const { style } of held) style.whiteSpace = '';
  };
}

/** Drawn by the browser itself, letter by letter as on the page. As on phones, what is clear turns black. */
export async function pictureOf(view: View): Promise<string> {
  const { toJpeg } = await import('html-to-image');
  const element = view as unknown as HTMLElement;
  const release = holdLines(element);
  return toJpeg(element, { quality: 0.8, pixelRatio: 2, onImageErrorHandler: tryAsDrawing }).finally(release);
}
