import { fonts } from './letters';

/** A drawing as the bytes of a PNG in base64, `width` dots wide if that is given. */
export async function toPng(svg: string, width?: number): Promise<string> {
  // Only few ask for pictures of dots, so the sandbox starts without what it takes to make them.
  const { Resvg } = await import('@resvg/resvg-js');
  const fitTo = width ? ({ mode: 'width', value: width } as const) : undefined;
  return new Resvg(svg, { fitTo, font: fonts }).render().asPng().toString('base64');
}
