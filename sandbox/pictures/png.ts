import { fonts } from './letters';

/** Returns the PNG in base64. `width` is in pixels; the default is the drawing's own. */
export async function toPng(svg: string, width?: number): Promise<string> {
  // Loaded on first use, because few requests need it and it would slow down the sandbox's start.
  const { renderAsync } = await import('@resvg/resvg-js');
  const fitTo = width ? ({ mode: 'width', value: width } as const) : undefined;
  const image = await renderAsync(svg, { fitTo, font: fonts });
  return image.asPng().toString('base64');
}
