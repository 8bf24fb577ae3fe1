import { animation } from './animations';
import type { Drawing } from './canvas';
import { giftCard } from './giftCards';
import { icon } from './icons';
import { outlined } from './letters';
import { logo, wideLogo } from './logos';
import { meaningOf, wordsOf } from './motifs';
import { panel } from './panels';
import { toPng } from './png';
import { scene } from './scenes';
import { subjectOf } from './subjects';

/** `body` is an object for animations, text for SVG and bytes for PNG. */
interface Picture {
  type: string;
  body: object | string | Buffer;
}

/** Contains promises, so that a picture is drawn once even if it is requested twice at the same time. */
const cache = new Map<string, Promise<Picture | undefined>>();

/** In an address, this asks for a PNG in place of an SVG. */
const AS_PNG = '/upload/f_png/';

/** Small pictures. One file in these folders is shown large. */
const isIcon = (path: string) =>
  /\/(icons|extras|internal|Category%20Icons)\//.test(path) && !path.includes('refundPayment');
const logos = /\/(merchants|banks|insurer_icons|Loan%20Products)\/|Alp_|visa_logo|mc_logo|RoundLogo/;

function drawingOf(path: string, file: string): Drawing | undefined {
  if (file.endsWith('_wide')) return wideLogo(file.replace('_wide', ''));
  if (logos.test(path)) return { width: 96, height: 96, body: logo(file.toLowerCase()) };
  if (path.includes('/gift-cards/')) return giftCard(file);
  const words = wordsOf(file);
  const subject = isIcon(path) ? undefined : subjectOf(file);
  // The app shows these on a circle, which they have to fit.
  const isOnCircle = path.includes('/Category%20Icons/');
  return subject
    ? scene(subject.parts, subject.shape)
    : (panel(words) ?? icon(isOnCircle ? `${meaningOf(words)} overlay` : meaningOf(words)));
}

/**
 * Builds the SVG with the options of its address: "/upload/h_80,w_80/" sets the size, "e_colorize,co_rgb:F59E0B" a
 * single colour.
 */
function delivered(path: string, { width, height, body }: Drawing) {
  const requestedSize = (side: string) =>
    Number(new RegExp(`/upload/[^/]*\\b${side}_(\\d+)`).exec(path)?.[1]);
  const [h, w] = [requestedSize('h'), requestedSize('w')];
  // "c_fit" keeps the aspect ratio within the given size.
  const fit = path.includes('/c_fit,') && h && w ? Math.min(w / width, h / height) : undefined;
  const wide = fit ? width * fit : w || (h ? (h * width) / height : width);
  const high = fit ? height * fit : h || (w ? (w * height) / width : height);
  const colour = /\/e_colorize,co_rgb:([0-9a-f]{6})\//i.exec(path)?.[1];
  const painted = colour ? body.replace(/(fill|stroke)="(?!none)[^"]*"/g, `$1="#${colour}"`) : body;
  // Without a size the picture can be stretched, as a photo can.
  const shape = h || w ? '' : ' preserveAspectRatio="none"';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${wide}" height="${high}"${shape}>${painted}</svg>`;
}

async function draw(address: string): Promise<Picture | undefined> {
  const path = address.replace(AS_PNG, '/upload/');
  const file = decodeURIComponent(path.slice(path.lastIndexOf('/') + 1)).replace(/\.[a-z0-9]+$/i, '');
  if (path.endsWith('.json')) {
    const body = await animation(meaningOf(wordsOf(file)));
    return body && { type: 'application/json', body };
  }
  const drawing = drawingOf(path, file);
  if (!drawing) return undefined;
  const svg = await outlined(delivered(path, drawing));
  // Long lists show these pictures, and browsers render dozens of SVG files slowly.
  const isSlowInLists = /\/(merchants|gift-cards)\//.test(path);
  // Phones ignore the filters of SVG files.
  if (isSlowInLists || address.includes(AS_PNG) || svg.includes('<filter'))
    return {
      type: 'image/png',
      body: Buffer.from(await toPng(svg), 'base64'),
    };
  return { type: 'image/svg+xml', body: svg };
}

/**
 * The picture or animation at a path of the image CDN. The sandbox has no picture files: `subjects.ts` says what is in
 * the large ones, and the icons follow from the words in their names.
 */
export async function pictures(path: string): Promise<Picture | undefined> {
  const known = cache.get(path);
  if (known) return known;
  const drawing = draw(path);
  cache.set(path, drawing);
  const picture = await drawing.catch(() => undefined);
  if (!picture) cache.delete(path);
  return drawing;
}
