import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Hue, motifOf, strokeOf } from './motifs';

const signs = join(import.meta.dirname, '../../node_modules/@phosphor-icons/core/assets');

/** Every hue in four tones: the ground behind a scene, its fill, its strong tone and its ink. */
export const tones: Record<Hue, { soft: string; fill: string; strong: string; ink: string }> = {
  green: { soft: '#DDF3E6', fill: '#8BDDB0', strong: '#1E8E5A', ink: '#123D2B' },
  blue: { soft: '#DEEBFB', fill: '#94C3F7', strong: '#2C6FC4', ink: '#15305A' },
  violet: { soft: '#E9E4FA', fill: '#BDA9F2', strong: '#6B4FC0', ink: '#2C1F57' },
  orange: { soft: '#FDE8D3', fill: '#FDB878', strong: '#C9641A', ink: '#4F2709' },
  coral: { soft: '#FCE3DF', fill: '#F9A69A', strong: '#C94A3A', ink: '#541B14' },
  teal: { soft: '#D8F1F1', fill: '#86D5D6', strong: '#1B8286', ink: '#0E3C3F' },
  yellow: { soft: '#FCF0CC', fill: '#F8D467', strong: '#A87A06', ink: '#463303' },
  grey: { soft: '#ECEEF0', fill: '#C6CCD2', strong: '#5A6570', ink: '#2A3138' },
};

type Weight = 'duotone' | 'fill' | 'bold' | 'regular';

/** A sign at a place: its lines in `ink`, what they enclose in `fill`. */
function sign(name: string, weight: Weight, x: number, y: number, size: number, ink: string, fill = ink) {
  const file = (of: string) => join(signs, weight, `${of}${weight === 'regular' ? '' : `-${weight}`}.svg`);
  const drawing = readFileSync(existsSync(file(name)) ? file(name) : file('sparkle'), 'utf8');
  const paths = drawing.slice(drawing.indexOf('>') + 1, drawing.lastIndexOf('</svg>'));
  return `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 256 256" fill="${ink}">${paths.replaceAll('opacity="0.2"', `fill="${fill}"`)}</svg>`;
}

const hash = (text: string) => [...text].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) >>> 0, 7);

const badge = (name: string, x: number, y: number, r: number, colour: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}"/><circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="#fff" stroke-width="8"/>${sign(name, 'bold', x - r * 0.55, y - r * 0.55, r * 1.1, '#fff')}`;

const shade = (body: string, ink: string) => `<g fill="${ink}" opacity="0.12">${body}</g>`;

/** What carries the main sign: a tile, a phone or a card in front of a tile. */
const stages = [
  (main: string, { fill, ink }: (typeof tones)[Hue]) =>
    `<g transform="rotate(-6 300 300)">${shade('<rect x="182" y="196" width="252" height="252" rx="56"/>', ink)}<rect x="174" y="174" width="252" height="252" rx="56" fill="#fff"/>${sign(main, 'duotone', 210, 210, 180, ink, fill)}</g>`,
  (main: string, { soft, fill, strong, ink }: (typeof tones)[Hue]) =>
    `<g transform="rotate(5 300 300)">${shade('<rect x="204" y="128" width="212" height="372" rx="40"/>', ink)}<rect x="194" y="110" width="212" height="372" rx="40" fill="${ink}"/><rect x="206" y="122" width="188" height="348" rx="30" fill="#fff"/><rect x="272" y="134" width="56" height="10" rx="5" fill="${ink}"/><rect x="222" y="164" width="156" height="156" rx="28" fill="${soft}"/>${sign(main, 'duotone', 240, 182, 120, ink, fill)}<rect x="222" y="340" width="156" height="14" rx="7" fill="${fill}"/><rect x="222" y="366" width="104" height="14" rx="7" fill="${soft}"/><rect x="222" y="410" width="156" height="40" rx="20" fill="${strong}"/></g>`,
  (main: string, { fill, strong, ink }: (typeof tones)[Hue]) =>
    `<g transform="rotate(-14 300 300)"><rect x="128" y="216" width="330" height="208" rx="30" fill="${strong}"/><rect x="128" y="258" width="330" height="36" fill="${ink}" opacity="0.55"/><rect x="156" y="372" width="120" height="16" rx="8" fill="#fff" opacity="0.7"/></g><g transform="rotate(4 330 270)">${shade('<rect x="228" y="172" width="212" height="212" rx="50"/>', ink)}<rect x="222" y="154" width="212" height="212" rx="50" fill="#fff"/>${sign(main, 'duotone', 252, 184, 152, ink, fill)}</g>`,
];

const svg = (size: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}" width="${size}" height="${size}">${body}</svg>`;

/** A picture that fills a part of a page. It stands on any ground. */
export function scene(name: string): string {
  const { hue, main, beside } = motifOf(name);
  const tone = tones[hue];
  const seed = hash(name);
  const stage = stages[seed % stages.length] ?? stages[0];
  const dots = [0, 1, 2, 3, 4, 5]
    .map((i) => {
      const angle = (seed % 60) / 10 + i * 1.05;
      const [x, y] = [300 + Math.cos(angle) * 256, 300 + Math.sin(angle) * 256];
      return `<circle cx="${x.toFixed()}" cy="${y.toFixed()}" r="${6 + ((seed >>> i) % 3) * 4}" fill="${i % 2 ? tone.fill : tone.strong}"/>`;
    })
    .join('');
  return svg(
    600,
    `<circle cx="300" cy="300" r="226" fill="${tone.soft}"/>${dots}${stage?.(main, tone)}${badge(beside[0], 452, 176, 46, tone.strong)}${badge(beside[1], 142, 430, 38, tone.ink)}`,
  );
}

const flag = (() => {
  const stripes = [0, 1, 2, 3, 4, 5, 6]
    .map((i) => `<rect y="${i * 10}" width="96" height="5" fill="#B8313E"/>`)
    .join('');
  const stars = [0, 1, 2, 3, 4, 5, 6, 7, 8]
    .map((i) => `<circle cx="${8 + (i % 3) * 12}" cy="${8 + Math.floor(i / 3) * 10}" r="2" fill="#fff"/>`)
    .join('');
  return svg(
    96,
    `<defs><clipPath id="c"><rect width="96" height="65" rx="8"/></clipPath></defs><g transform="translate(0 15)" clip-path="url(#c)"><rect width="96" height="65" fill="#fff"/>${stripes}<rect width="40" height="35" fill="#2E3F73"/>${stars}</g>`,
  );
})();

/** The product's own name. Its carrier stands a little to the right of the middle, so it stands to the left here. */
const wordmark = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 66" width="320" height="132"><rect x="14" y="15" width="36" height="36" rx="11" fill="${tones.green.strong}"/><path d="M26 25v16M37 25l-10 8 10 8" fill="none" stroke="#fff" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/><text x="58" y="44" font-family="Helvetica, Arial, sans-serif" font-size="33" font-weight="700" letter-spacing="-1" fill="${tones.green.ink}">kivo</text></svg>`;

/** A small sign. */
export function icon(name: string): string {
  if (name.includes('us-flag')) return flag;
  if (name.includes('kivo-logo')) return wordmark;
  const stroke = strokeOf(name);
  if (stroke) return svg(96, sign(stroke, 'regular', 0, 0, 96, tones.grey.ink));
  const { hue, main } = motifOf(name);
  return svg(96, sign(main, 'duotone', 4, 4, 88, tones[hue].ink, tones[hue].fill));
}

/** The logo of a merchant, a bank or an insurer: the first letters of its name. */
export function logo(name: string): string {
  const letters = name
    .split(/[^a-z0-9]+/)
    .filter(Boolean)
    .slice(0, 2)
    .map((word) => word[0]?.toUpperCase())
    .join('');
  const hues = Object.keys(tones) as Hue[];
  const tone = tones[hues[hash(name) % hues.length] ?? 'green'];
  return svg(
    96,
    `<rect width="96" height="96" fill="${tone.soft}"/><text x="48" y="60" text-anchor="middle" font-family="sans-serif" font-size="36" font-weight="600" fill="${tone.strong}">${letters}</text>`,
  );
}
