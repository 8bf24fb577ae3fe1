import { CENTRED, type Drawing, drawn, write } from './canvas';
import { type Hue, tones } from './paints';
import { sign } from './signs';

/** A hash: always the same for a name, and very different for similar names. */
export function seedOf(text: string): number {
  const sum = [...text].reduce((all, letter) => Math.imul(all ^ letter.charCodeAt(0), 16777619), 2166136261);
  const mixed = Math.imul(sum ^ (sum >>> 15), 2246822507);
  return (mixed ^ (mixed >>> 13)) >>> 0;
}

const turned = (count: number, shape: string) =>
  Array.from(
    { length: count },
    (_, i) => `<g transform="rotate(${(360 / count) * i} 48 48)">${shape}</g>`,
  ).join('');

const quarters = [
  'M0 0h20a20 20 0 0 1-20 20z',
  'M20 0v20A20 20 0 0 1 0 0z',
  'M20 20H0A20 20 0 0 1 20 0z',
  'M0 20V0a20 20 0 0 1 20 20z',
];

/** Abstract logos with one colour and a few shapes. `n` varies the number or the angle of the shapes. */
const marks: ((n: number) => string)[] = [
  (n) => turned(3 + (n % 4), '<ellipse cx="48" cy="33" rx="8" ry="15" fill="#fff" fill-opacity=".9"/>'),
  (n) =>
    [0, 1, 2, 3]
      .map(
        (i) =>
          `<path transform="translate(${27 + (i % 2) * 22} ${27 + Math.floor(i / 2) * 22})" d="${quarters[(n >> (i * 2)) % 4]}" fill="#fff"/>`,
      )
      .join(''),
  (n) =>
    `<g transform="rotate(${(n % 4) * 45} 48 48)" fill="#fff"><circle cx="39" cy="48" r="16" fill-opacity=".95"/><circle cx="58" cy="48" r="16" fill-opacity=".55"/></g>`,
  (n) =>
    `<g transform="rotate(${(n % 4) * 90} 48 48)" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round"><path d="M28 62a20 20 0 0 1 40 0M38 62a10 10 0 0 1 20 0M48 30v.1"/></g>`,
  (n) =>
    `<g fill="#fff">${[0, 1, 2].map((i) => `<rect x="${28 + i * 15}" y="${28 + ((n >> i) % 3) * 7}" width="10" height="${40 - ((n >> i) % 3) * 7}" rx="5"/>`).join('')}</g>`,
  (n) =>
    `<path d="M24 66l18-34 10 18 8-12 14 28z" fill="#fff"/><circle cx="${n % 2 ? 66 : 58}" cy="28" r="6" fill="#fff" fill-opacity=".7"/>`,
  (n) =>
    `${turned(4 + (n % 3), '<path d="M48 26l7 18h-14z" fill="#fff"/>')}<circle cx="48" cy="48" r="6" fill="#fff"/>`,
  (n) =>
    `<g transform="rotate(${(n % 2) * 90} 48 48)" fill="none" stroke="#fff" stroke-width="7" stroke-linecap="round"><path d="M26 38c8-8 14-8 22 0s14 8 22 0M26 54c8-8 14-8 22 0s14 8 22 0"/></g>`,
  (n) =>
    `<path d="M48 24l21 12v24L48 72 27 60V36z" fill="none" stroke="#fff" stroke-width="7" stroke-linejoin="round"/><circle cx="48" cy="48" r="${6 + (n % 3)}" fill="#fff"/>`,
  (n) =>
    `<g transform="rotate(${(n % 4) * 90} 48 48)"><path d="M26 70V48a22 22 0 0 1 22-22h22v22a22 22 0 0 1-22 22z" fill="#fff"/><path d="M34 62l22-22" stroke="#0B1030" stroke-opacity=".3" stroke-width="5" stroke-linecap="round"/></g>`,
  (n) =>
    `<g transform="rotate(${(n % 4) * 90} 48 48)"><path d="M48 22l26 26H48zM48 74L22 48h26z" fill="#fff"/><path d="M48 48h26L48 74z" fill="#fff" fill-opacity=".5"/></g>`,
  (n) =>
    `<path transform="rotate(${(n % 4) * 30} 48 48)" d="M60 27a24 24 0 1 0 9 30 20 20 0 0 1-9-30z" fill="#fff"/><circle cx="66" cy="38" r="5" fill="#fff"/>`,
];

/** Icons for logos whose company name contains one of these words. */
const trades: [words: string, sign: string][] = [
  ['kivo', 'star-four'],
  ['basket|grocer', 'basket'],
  ['market|store|shop', 'storefront'],
  ['fuel|gas', 'gas-pump'],
  ['noodle|kitchen|diner', 'bowl-steam'],
  ['coffee|cafe', 'coffee'],
  ['power|electric', 'lightning'],
  ['apartment|homes', 'buildings'],
  ['mobile|talk', 'chat-circle-dots'],
  ['stream|film', 'play'],
  ['payroll|jobs', 'briefcase'],
  ['lend|loan|cash', 'hand-coins'],
  ['harbor', 'anchor'],
  ['prairie|farm', 'plant'],
  ['summit', 'mountains'],
  ['mill', 'windmill'],
  ['family', 'house-line'],
  ['drive|auto', 'car-profile'],
];

/** Neighbouring colours in this list go well together. */
const wheel: Hue[] = ['green', 'teal', 'blue', 'violet', 'pink', 'coral', 'orange', 'yellow'];

/** Two matching colours, always the same for a name. */
function huesOf(name: string): [Hue, Hue] {
  const seed = seedOf(name);
  const at = seed % wheel.length;
  const beside = at === 0 ? 1 : at === wheel.length - 1 ? at - 1 : at + ((seed >>> 4) % 2 ? 1 : -1);
  return [wheel[at] ?? 'green', wheel[beside] ?? 'teal'];
}

/** The colours of a logo's gradient. */
export const coloursOf = (name: string): string[] => huesOf(name).map((hue) => tones[hue].strong);

/** The logo of an invented merchant, bank or insurer. */
export function logo(name: string): string {
  const seed = seedOf(name);
  const [from, to] = huesOf(name);
  // The app asks for "alp_k" when a merchant has no logo: a picture of the letter K.
  const letter = /^alp_(.)/.exec(name)?.[1];
  const trade = trades.find(([words]) => new RegExp(words).test(name))?.[1];
  const mark = letter
    ? write(letter.toUpperCase(), 48, 65, 48, '#fff', 'display', CENTRED)
    : trade
      ? sign(trade, 'fill', 21, 21, 54, '#fff')
      : marks[(seed >>> 8) % marks.length]?.(seed >>> 12);
  return `<defs><linearGradient id="g" x2=".6" y2="1"><stop stop-color="${tones[from].strong}"/><stop offset="1" stop-color="${tones[to].strong}"/></linearGradient></defs><rect width="96" height="96"${name.includes('round') ? ' rx="48"' : ''} fill="url(#g)"/>${mark}`;
}

/** A logo beside the first word of the company's name. */
export function wideLogo(name: string): Drawing {
  const word = name.split('_')[0] ?? name;
  return drawn(
    118 + word.length * 39,
    100,
    `<clipPath id="c"><rect width="96" height="96" y="2" rx="24"/></clipPath><g clip-path="url(#c)"><g transform="translate(0 2)">${logo(name)}</g></g>${write(word.charAt(0).toUpperCase() + word.slice(1), 112, 74, 68, tones.grey.ink, 'display')}`,
  );
}
