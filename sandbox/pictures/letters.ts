import { join } from 'node:path';

const folder = join(import.meta.dirname, '../../src/assets/fonts');
const files = ['ClashDisplay-Semibold', 'ClashGrotesk-Medium', 'ClashGrotesk-Regular'];

/** Font names as they are stored in the app's font files. */
export const faces = {
  display: 'Bricolage Grotesque SemiBold',
  medium: 'Hanken Grotesk Medium',
  regular: 'Hanken Grotesk',
} as const;

/** Only the app's fonts: system fonts differ between machines and are slow to load. */
export const fonts = {
  loadSystemFonts: false,
  fontFiles: files.map((file) => join(folder, `${file}.ttf`)),
  defaultFontFamily: faces.display,
};

const short = (path: string) =>
  path
    .replace(/-?\d+(\.\d+)?/g, (number) => String(Math.round(Number(number) * 10) / 10))
    .replace(/ ?([A-Z]) ?/g, '$1');

const known = new Map<string, string>();

/**
 * Replaces text by its outlines. An SVG that is shown as a picture can't load fonts, so each phone would show another
 * font.
 */
export async function outlined(svg: string): Promise<string> {
  if (!svg.includes('<text')) return svg;
  const { Resvg } = await import('@resvg/resvg-js');
  return svg.replace(/<text.*?<\/text>/g, (text) => {
    const drawn =
      known.get(text) ??
      new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="999" height="999">${text}</svg>`, {
        font: fonts,
      })
        .toString()
        .match(/<path[^>]*>/g)
        ?.map((path) => path.replace(/ d="([^"]*)"/, (_, d: string) => ` d="${short(d)}"`))
        .join('') ??
      '';
    known.set(text, drawn);
    return drawn;
  });
}
