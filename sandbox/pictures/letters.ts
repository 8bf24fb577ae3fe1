import { join } from 'node:path';

const folder = join(import.meta.dirname, '../../src/assets/fonts');
const files = ['ClashDisplay-Semibold', 'ClashGrotesk-Medium', 'ClashGrotesk-Regular'];

/** The app's own letters, by the names that these files carry inside. */
export const faces = {
  display: 'Bricolage Grotesque SemiBold',
  medium: 'Hanken Grotesk Medium',
  regular: 'Hanken Grotesk',
} as const;

/** Nothing but the app's letters: what a machine has installed is never the same, and takes its time. */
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
 * Writing as its outlines. A drawing that is shown as a picture can't bring its letters along,
 * and each phone would take others.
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
