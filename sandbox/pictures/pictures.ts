import { animation } from './animations';
import { type Drawing, drawn } from './canvas';
import { icon, scene } from './drawing';
import { giftCard } from './giftCards';
import { outlined } from './letters';
import { logo, wideLogo } from './logos';
import { meaningOf, wordsOf } from './motifs';
import { tones } from './paints';
import { panel } from './panels';
import { toPng } from './png';

/** `body` is an object for animations, text for SVG and bytes for PNG. */
interface Picture {
  type: string;
  body: object | string | Buffer;
}

const cache = new Map<string, Picture>();

/** In an address, this asks for a PNG in place of an SVG. */
const AS_PNG = '/upload/f_png/';

/** Pictures that the app shows in a low, wide box. */
const low =
  /addnote|halloween banner|landing|documents banner|offer|^waitlist$|settingitup|secure 2|allowpermissions|credit meter|taking longer|notify you|no transaction|bank statement|name mismatch/;
/** Pictures in `images` folders that are drawn as icons, because the app shows them small. */
const small =
  /^(calendar|note icon|review screen|dots|reached|starting|back arrow|carthumb|cm progress|light bulb|speeding|phone use|individual drivers|hard turn|aggresive acceleration|group (39122|2914)$)/;
/** The app covers the lower third of these with text. */
const covered = /^intro \d waitlist$/;
/** The app crops these to a strip, so they are drawn as one. */
const flat = /^offer card/;
const logos = /\/(merchants|banks|insurer_icons|Loan%20Products)\/|Alp_|visa_logo|mc_logo|RoundLogo/;

const inUpperPart = ({ width, height, body }: Drawing): Drawing =>
  drawn(width, height * 1.15, `<g transform="translate(${width * 0.13} 0) scale(.74)">${body}</g>`);

const inStrip = ({ width, body }: Drawing): Drawing =>
  drawn(
    width,
    width * 0.39,
    `<rect width="${width}" height="${width * 0.39}" fill="${tones.violet.soft}"/><g transform="translate(${width * 0.175}) scale(.65)">${body}</g>`,
  );

function drawingOf(path: string, file: string): Drawing | undefined {
  if (file.endsWith('_wide')) return wideLogo(file.replace('_wide', ''));
  if (logos.test(path)) return { width: 96, height: 96, body: logo(file.toLowerCase()) };
  if (path.includes('/gift-cards/')) return giftCard(file);
  const words = wordsOf(file);
  const meaning = meaningOf(words);
  // The app shows these on a circle, which they have to fit.
  const isCategory = path.includes('/Category%20Icons/');
  const isIcon =
    isCategory || small.test(words) || (/\/(icons|extras)\//.test(path) && words !== 'refund payment');
  const drawing =
    panel(words) ??
    (isIcon
      ? icon(isCategory ? `${meaning} overlay` : meaning)
      : scene(meaning, low.test(words) ? 'wide' : 'square'));
  if (drawing && flat.test(words)) return inStrip(drawing);
  return drawing && covered.test(words) ? inUpperPart(drawing) : drawing;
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
  const painted = colour
    ? `<filter id="one"><feFlood flood-color="#${colour}"/><feComposite in2="SourceAlpha" operator="in"/></filter><g filter="url(#one)">${body}</g>`
    : body;
  // Without a size the picture can be stretched, as a photo can.
  const shape = h || w ? '' : ' preserveAspectRatio="none"';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${wide}" height="${high}"${shape}>${painted}</svg>`;
}

async function draw(address: string): Promise<Picture | undefined> {
  const path = address.replace(AS_PNG, '/upload/');
  const file = decodeURIComponent(path.slice(path.lastIndexOf('/') + 1)).replace(/\.[a-z0-9]+$/i, '');
  if (path.endsWith('.json')) {
    const body = animation(meaningOf(wordsOf(file)));
    return body && { type: 'application/json', body };
  }
  const drawing = drawingOf(path, file);
  if (!drawing) return undefined;
  const svg = await outlined(delivered(path, drawing));
  // Long lists show these pictures, and browsers render dozens of SVG files slowly.
  const isSlowInLists = /\/(merchants|gift-cards)\//.test(path);
  if (isSlowInLists || address.includes(AS_PNG))
    return { type: 'image/png', body: Buffer.from(await toPng(svg), 'base64') };
  return { type: 'image/svg+xml', body: svg };
}

/**
 * The picture or animation at a path of the image CDN. The sandbox has no picture files: it draws each picture from the
 * words in its name.
 */
export async function pictures(path: string): Promise<Picture | undefined> {
  const picture = cache.get(path) ?? (await draw(path));
  if (picture) cache.set(path, picture);
  return picture;
}
