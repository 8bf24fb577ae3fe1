import { CENTRED, type Drawing, drawn, write } from './canvas';
import { seedOf } from './logos';
import { type Hue, lights, paintOf, tones } from './paints';
import { sign } from './signs';
import { consentPage, shareCard } from './taxPanels';
import { avatar, starAt, thing } from './things';

const { ink } = tones.grey;

/** The product's logo and name. `shift` moves them from the middle. */
const wordmark = (shift: number) =>
  drawn(
    320,
    132,
    `${lights(['green'])}<g transform="translate(${shift})">${starAt(72, 66, 44, 'url(#l0)')}${write('kivo', 128, 90, 76, ink, 'display', 'letter-spacing="-3"')}</g>`,
  );

/** A partner's name, taken from the file name. */
function partner(name: string): Drawing {
  const word = name.split(' ')[0] ?? name;
  const colour = tones[(['blue', 'violet', 'teal'] as const)[seedOf(word) % 3] ?? 'blue'].strong;
  return drawn(
    44 + word.length * 21,
    64,
    `<circle cx="20" cy="32" r="14" fill="${colour}"/><circle cx="28" cy="32" r="14" fill="${colour}" opacity=".45"/>${write(word, 52, 45, 36, ink, 'display', `textLength="${word.length * 19}"`)}`,
  );
}

/** The product's logo beside the tax partner's. */
const partners = () =>
  drawn(
    750,
    238,
    `<rect width="750" height="238" fill="${tones.orange.soft}"/>${lights(['green'])}${starAt(126, 119, 40, 'url(#l0)')}${write('kivo', 174, 140, 60, ink, 'display')}${sign('x', 'bold', 314, 103, 32, tones.grey.strong)}<g transform="translate(372 66) scale(1.65)">${partner('column').body}</g>`,
  );

const voices = [
  ['Maya R.', 'I was done before', 'my coffee got cold.'],
  ['Dante W.', 'Two states, one evening,', 'and a refund in May.'],
  ['Lena K.', 'It asked plain questions', 'and I had the answers.'],
  ['Omar T.', 'Nobody had explained', 'my 1099 before.'],
  ['Ines P.', 'Filed from the bus.', 'I still smile about it.'],
] as const;

/** A customer's quotation with a portrait. */
function voice(name: string): Drawing {
  const who = Number(/\d/.exec(name)?.[0] ?? 1) - 1;
  const [person, first, second] = voices[who % voices.length] ?? voices[0];
  const tall = name.includes('review');
  const hue: Hue =
    (['green', 'violet', 'orange', 'blue', 'pink'] as const)[(who + (tall ? 2 : 0)) % 5] ?? 'green';
  const stars = [0, 1, 2, 3, 4].map((i) => sign('star', 'fill', 32 + i * 30, 130, 26, '#F5A80F')).join('');
  const [width, height] = tall ? [311, 349] : [357, 333];
  return drawn(
    width,
    height,
    `${lights([hue])}<rect width="${width}" height="${height}" rx="24" fill="${tones[hue].soft}"/><g transform="translate(30 30) scale(.42)">${avatar({ ...paintOf(hue), soft: '#ffffff' }, who)}</g>${write(person, 128, 68, 20, ink, 'display')}${write('Filed with Kivo', 128, 92, 14, tones.grey.strong)}${stars}${write(first, 32, 204, 21, ink, 'medium')}${write(second, 32, 234, 21, ink, 'medium')}${sign('quotes', 'fill', width - 92, height - 88, 60, tones[hue].fill)}`,
  );
}

const promises = [
  'Federal return',
  'State returns',
  'Maximum refund',
  'Audit support',
  'Penalty cover',
  'Live help',
];

/** Competitors, and which of the promises they keep: one digit for each promise. */
const rivals = [
  ['Apps', '100100'],
  ['Office', '110011'],
  ['Paper', '110000'],
] as const;

/** The comparison consists of two pictures, the promises and who keeps them. Their rows have to line up. */
function comparison(name: string): Drawing {
  const [row, column] = [78, 66];
  const rows = (draw: (y: number, place: number) => string) =>
    promises.map((_, place) => draw(91 + place * row, place)).join('');
  const line = (from: number, to: number) => (y: number) =>
    `<path d="M${from} ${y}H${to}" stroke="${tones.grey.fill}"/>`;
  if (name.includes('v 2'))
    return drawn(
      239,
      559,
      `${write('What you get', 20, 56, 20, ink, 'display')}${rows(line(20, 239))}${rows((y, place) => write(promises[place] ?? '', 20, y + 46, 18, ink, 'medium'))}`,
    );
  const heading = (text: string, place: number, colour: string) =>
    write(text, place * column + 31, 56, 17, colour, 'display', CENTRED);
  const mark = (isKept: boolean, place: number, y: number, colour: string) =>
    sign(isKept ? 'check-circle' : 'x-circle', 'fill', place * column + 15, y + 23, 32, colour);
  const others = rivals.map(
    ([who, kept], i) =>
      `${heading(who, i + 1, tones.grey.strong)}${rows((y, place) => mark(kept[place] === '1', i + 1, y, tones.grey.fill))}`,
  );
  // The first column ends where a narrow screen does. On wider screens the third column is cut off, which shows that
  // the table scrolls.
  return drawn(
    264,
    559,
    `<rect y="8" width="62" height="543" rx="16" fill="${tones.green.soft}"/>${rows(line(62, 264))}${heading('Kivo', 0, tones.green.strong)}${rows((y) => mark(true, 0, y, tones.green.strong))}${others.join('')}`,
  );
}

/** The page shows text over the sky and stretches the picture to its own height. */
function road(): Drawing {
  const cloud = (x: number, y: number, size: number) =>
    `<g transform="translate(${x} ${y}) scale(${size})" fill="#fff" opacity=".75"><circle cx="26" cy="30" r="18"/><circle cx="52" cy="22" r="22"/><circle cx="78" cy="32" r="16"/><rect x="10" y="28" width="84" height="20" rx="10"/></g>`;
  const { fill, soft, strong } = tones.green;
  return drawn(
    390,
    700,
    `${lights(['teal'])}${cloud(34, 214, 0.9)}${cloud(262, 260, 1)}<path d="M0 420c70-70 150-70 220-20s120 30 170-20v320H0z" fill="${soft}"/><path d="M0 500c90-50 180-40 250-6s100 20 140-10v216H0z" fill="${fill}" opacity=".6"/><path d="M0 566h390v134H0z" fill="${fill}"/><path d="M0 592h390v74H0z" fill="${tones.grey.ink}"/><path d="M8 629h390" stroke="#fff" stroke-width="5" stroke-dasharray="30 24"/><path d="M0 594h390M0 664h390" stroke="${strong}" stroke-width="4"/>${sign('map-pin', 'fill', 268, 352, 96, tones.coral.strong)}<g transform="translate(48 454) scale(.92)">${thing('car', paintOf('teal'))}</g>`,
  );
}

const scraps = (seed: number, width: number, height: number, count: number) =>
  Array.from({ length: count }, (_, i) => {
    const hues: Hue[] = ['green', 'yellow', 'pink', 'blue', 'violet', 'coral'];
    const [x, y] = [(seed + i * 137) % width, (seed + i * i * 61 + i * 89) % height];
    const far = Math.hypot(x / width - 0.5, y / height - 0.5);
    if (far < 0.24) return '';
    return `<rect x="${x}" y="${y}" width="${i % 3 ? 12 : 20}" height="${i % 3 ? 20 : 9}" rx="4" transform="rotate(${(i * 47) % 180} ${x} ${y})" fill="${tones[hues[i % 6] ?? 'green'][i % 2 ? 'fill' : 'strong']}"/>`;
  }).join('');

const rays = (revealed: boolean) =>
  drawn(
    600,
    600,
    `${Array.from({ length: 18 }, (_, i) => `<path d="M300 300L274 24a270 270 0 0 1 52 0z" transform="rotate(${i * 20} 300 300)" fill="${tones.violet.fill}" opacity="${i % 2 ? 0.25 : 0.5}"/>`).join('')}${revealed ? scraps(7, 600, 600, 60) : [0, 1, 2, 3, 4, 5].map((i) => `<g transform="rotate(${i * 60} 300 300)">${starAt(300, 46, 22, '#FFC53D')}</g>`).join('')}`,
  );

const feed = () =>
  drawn(
    390,
    844,
    `<filter id="b"><feGaussianBlur stdDeviation="7"/></filter><rect width="390" height="844" fill="#F3F5F9"/><g filter="url(#b)">${(['green', 'violet', 'orange'] as const).map((hue, i) => `<g transform="translate(20 ${70 + i * 262})"><rect width="350" height="240" rx="24" fill="#fff"/><rect x="16" y="16" width="318" height="120" rx="16" fill="${tones[hue].fill}"/><circle cx="70" cy="76" r="32" fill="${tones[hue].strong}"/><rect x="16" y="154" width="220" height="16" rx="8" fill="${tones.grey.strong}"/><rect x="16" y="184" width="290" height="12" rx="6" fill="${tones.grey.fill}"/><rect x="16" y="206" width="180" height="12" rx="6" fill="${tones.grey.fill}"/></g>`).join('')}</g>`,
  );

const notepaper = () =>
  drawn(
    354,
    237,
    `<rect x="3" y="3" width="348" height="231" rx="20" fill="${tones.yellow.soft}"/><path d="M300 234l51-51v31a20 20 0 0 1-20 20z" fill="${tones.yellow.fill}"/>${starAt(318, 38, 16, tones.yellow.fill)}`,
  );

/** A background for other content. */
function hills(name: string): Drawing {
  const hue =
    (['violet', 'teal', 'orange', 'green', 'blue'] as const)[Number(/\d/.exec(name)?.[0] ?? 0) % 5] ?? 'blue';
  const { soft, fill } = tones[hue];
  const height = name.includes('1') ? 696 : 624;
  return drawn(
    512,
    height,
    `<rect width="512" height="${height}" fill="${soft}"/><path d="M0 ${height - 210}c110-90 220-70 300-10s150 40 212-10v230H0z" fill="${fill}" opacity=".45"/><path d="M0 ${height - 110}c90-60 200-50 290 0s160 20 222-20v130H0z" fill="${fill}" opacity=".7"/>`,
  );
}

const sparks = () =>
  drawn(
    600,
    360,
    `<g opacity=".5"><circle cx="560" cy="20" r="130" fill="#fff"/><circle cx="30" cy="350" r="110" fill="#fff"/>${starAt(90, 70, 34, '#fff')}${starAt(500, 290, 44, '#fff')}${starAt(420, 330, 18, '#fff')}</g>`,
  );

/** The dots between the start and the end of a trip. */
const dotted = () =>
  drawn(
    96,
    96,
    [10, 34, 58, 82].map((y) => `<circle cx="48" cy="${y}" r="6" fill="${tones.grey.strong}"/>`).join(''),
  );

const corner = () =>
  drawn(
    96,
    96,
    `<path d="M10 8v62a16 16 0 0 0 16 16h62" fill="none" stroke="${tones.green.strong}" stroke-width="14" stroke-linecap="round"/>`,
  );

/** The scale of a gauge; the app draws the needle. */
const scale = () =>
  drawn(
    240,
    240,
    Array.from(
      { length: 25 },
      (_, i) =>
        `<path d="M120 ${i % 6 ? 18 : 12}V${i % 6 ? 28 : 34}" transform="rotate(${-120 + i * 10} 120 120)" stroke="${i % 6 ? tones.grey.fill : tones.grey.strong}" stroke-width="4" stroke-linecap="round"/>`,
    ).join(''),
  );

const flag = () => {
  const stripes = [0, 1, 2, 3, 4, 5, 6].map(
    (i) => `<rect y="${i * 10}" width="96" height="5" fill="#B8313E"/>`,
  );
  const stars = Array.from(
    { length: 9 },
    (_, i) => `<circle cx="${8 + (i % 3) * 12}" cy="${8 + Math.floor(i / 3) * 10}" r="2" fill="#fff"/>`,
  );
  return drawn(
    96,
    96,
    `<clipPath id="c"><rect width="96" height="65" rx="8"/></clipPath><g transform="translate(0 15)" clip-path="url(#c)"><rect width="96" height="65" fill="#fff"/>${stripes.join('')}<rect width="40" height="35" fill="#2E3F73"/>${stars.join('')}</g>`,
  );
};

/** "locked" is shown on a coloured circle, the others on a picture, so those bring their own circle. */
const lock = (name: string) =>
  drawn(
    96,
    96,
    name === 'locked'
      ? sign('lock-key', 'fill', 2, 2, 92, '#fff')
      : `<circle cx="48" cy="48" r="46" fill="${ink}"/>${sign('lock-key', 'fill', 18, 16, 60, '#fff')}`,
  );

/** A profile picture. Its background fills the corners, because the app rounds them. */
function portrait(name: string): Drawing {
  const seed = seedOf(name);
  const hue =
    (['green', 'violet', 'orange', 'blue', 'pink', 'teal', 'coral'] as const)[(seed >>> 15) % 7] ?? 'blue';
  return drawn(
    180,
    180,
    `${lights([hue])}<rect width="180" height="180" fill="${tones[hue].soft}"/><g transform="translate(-10 -10)">${avatar(paintOf(hue), seed >>> 17)}</g>`,
  );
}

const panels: [RegExp, (name: string) => Drawing][] = [
  [/^default profile/, portrait],
  [/us flag/, flag],
  [/^lock(ed| icon)$/, lock],
  // The landing page shows this one slightly to the right of the middle, so the drawing is shifted to the left.
  [/kivo logo v/, () => wordmark(-10)],
  [/kivo logo|kivowithstar/, () => wordmark(12)],
  [/tax kivo column/, partners],
  [/^column logo|^experian/, partner],
  [/people ?(say|review)/, voice],
  [/better v/, comparison],
  [/^one mile/, road],
  [/^spread the love/, shareCard],
  [/^consent/, consentPage],
  [/comp sticker/, (name) => rays(name.includes('revealed'))],
  [/confetti bg/, () => drawn(600, 540, scraps(3, 600, 540, 90))],
  [/feed blurred/, feed],
  [/note bg/, notepaper],
  [/group 1625/, sparks],
  [/\bbg\b|waitlistbg/, hills],
  [/dotted line/, dotted],
  [/image corners/, corner],
  [/speedometer up/, scale],
];

/** Pictures that aren't made of objects: logos, backgrounds and quotations. */
export const panel = (name: string): Drawing | undefined =>
  panels.find(([words]) => words.test(name))?.[1](name);
