import { type Drawing, drawn } from './canvas';
import { seedOf } from './logos';
import { lineOf, signFor, stateOf, type Topic, topicsOf } from './motifs';
import { type Hue, lights, paintOf, tones } from './paints';
import { sign } from './signs';
import { starAt, thing } from './things';

const named = (name: string) => (Object.keys(tones) as Hue[]).find((hue) => name.split(' ').includes(hue));

/** Stickers are shown large, so they get a detailed drawing in place of an icon. */
const isSticker = (what: string) => ['pumpkin', 'ghost', 'bat', 'witch', 'castle'].includes(what);

export function icon(name: string): Drawing | undefined {
  const line = lineOf(name);
  if (line) {
    const tone = tones[line.hue];
    return drawn(
      96,
      96,
      sign(line.name, line.weight, 0, 0, 96, line.hue === 'grey' ? tone.ink : tone.strong),
    );
  }
  const [topic] = topicsOf(name);
  if (!topic) return undefined;
  const hue = named(name) ?? topic.hue;
  if (isSticker(topic.what)) {
    const locked = name.includes('locked');
    const sticker = `${lights([hue])}${thing(topic.what, paintOf(hue), '')}`;
    return drawn(200, 200, locked ? `<g opacity=".35">${sticker}</g>` : sticker);
  }
  const { fill, ink, soft, strong } = tones[hue];
  const drawnAs = signFor(topic);
  if (name.includes('overlay'))
    return drawn(
      96,
      96,
      `<circle cx="48" cy="48" r="48" fill="${soft}"/>${sign(drawnAs, 'duotone', 22, 22, 52, ink, fill)}`,
    );
  if (name.includes('badge'))
    return drawn(
      96,
      96,
      `<circle cx="48" cy="48" r="48" fill="#fff"/><circle cx="48" cy="48" r="42" fill="${strong}"/>${sign(drawnAs, 'fill', 22, 22, 52, '#fff')}`,
    );
  return drawn(96, 96, sign(drawnAs, 'duotone', 2, 2, 92, ink, fill));
}

const companions = {
  coins: { hue: 'yellow', what: 'coins', on: '' },
  card: { hue: 'blue', what: 'card', on: '' },
  phone: { hue: 'violet', what: 'phone', on: 'star-four' },
  bars: { hue: 'teal', what: 'bars', on: '' },
  calendar: { hue: 'coral', what: 'calendar', on: 'check-fat' },
  chat: { hue: 'pink', what: 'chat', on: '' },
  clock: { hue: 'orange', what: 'clock', on: '' },
  gift: { hue: 'coral', what: 'gift', on: '' },
  pin: { hue: 'coral', what: 'pin', on: '' },
} satisfies Record<string, Topic>;

/** Small objects that fill a scene whose name matches only one topic, by the colour of that topic. */
const companyOf: Record<Hue, (keyof typeof companions)[]> = {
  green: ['coins', 'card', 'phone'],
  blue: ['phone', 'coins', 'card'],
  violet: ['phone', 'coins', 'bars'],
  orange: ['coins', 'calendar', 'phone'],
  coral: ['phone', 'clock', 'chat'],
  teal: ['pin', 'clock', 'phone'],
  pink: ['chat', 'gift', 'coins'],
  yellow: ['chat', 'phone', 'clock'],
  grey: ['phone', 'coins', 'chat'],
};

/** The second object in a scene takes this colour if both would have the same one. */
const contrastOf: Record<Hue, Hue> = {
  green: 'yellow',
  blue: 'violet',
  violet: 'yellow',
  orange: 'blue',
  coral: 'yellow',
  teal: 'orange',
  pink: 'violet',
  yellow: 'orange',
  grey: 'blue',
};

const GOLD = '#FFC53D';

const blobs = [
  'M300 42c118-22 232 62 250 178 16 104-20 204-118 262-96 56-244 62-328-22C26 382 18 236 82 146 132 74 214 58 300 42z',
  'M196 60c96-40 246-20 316 66 66 82 60 208 0 292-58 82-170 130-280 108C118 504 40 416 42 300 44 188 104 98 196 60z',
  'M286 50c92-8 150 38 214 98 66 62 86 148 48 232-42 92-138 148-244 152-110 4-216-48-252-152C18 282 42 194 108 132 160 84 216 56 286 50z',
];

const shadow = `<filter id="s" x="-20%" y="-20%" width="140%" height="150%"><feDropShadow dx="0" dy="7" stdDeviation="7" flood-color="#10183A" flood-opacity=".2"/></filter>`;

const place = (body: string, x: number, y: number, size: number, turn: number) =>
  `<g filter="url(#s)" transform="translate(${x} ${y}) rotate(${turn} ${size / 2} ${size / 2}) scale(${size / 200})">${body}</g>`;

const badge = ({ hue, mark }: { hue: Hue; mark: string }, x: number, y: number) =>
  `<g filter="url(#s)"><circle cx="${x}" cy="${y}" r="47" fill="#fff"/><circle cx="${x}" cy="${y}" r="38" fill="${hue === 'grey' ? tones.grey.ink : tones[hue].strong}"/></g>${sign(mark, 'bold', x - 24, y - 24, 48, '#fff')}`;

/** Positions in a scene: x, y, size and rotation of each object, and the stars and dots around them. */
const layouts = {
  square: {
    width: 600,
    height: 600,
    spread: '',
    places: { beside: [276, 48, 196, 10], main: [92, 208, 324, -4] },
    mark: [438, 462],
    stars: [
      [150, 126, 22],
      [516, 410, 18],
    ],
    dots: [
      [70, 330, 11],
      [190, 64, 8],
      [470, 528, 9],
    ],
  },
  wide: {
    width: 900,
    height: 540,
    spread: ' transform="translate(0 -16) scale(1.5 .93)"',
    places: { beside: [586, 96, 240, 9], last: [96, 206, 212, -9], main: [286, 94, 340, -3] },
    mark: [620, 400],
    stars: [
      [330, 92, 26],
      [806, 372, 18],
    ],
    dots: [
      [120, 170, 11],
      [210, 96, 8],
      [470, 476, 9],
    ],
  },
} as const;

/** Objects on a soft background that suits white and coloured pages. */
export function scene(name: string, shape: keyof typeof layouts): Drawing | undefined {
  const [main, second] = topicsOf(name);
  if (!main) return undefined;
  const { width, height, spread, places, mark, stars, dots } = layouts[shape];
  const seed = seedOf(name);
  const company = companyOf[main.hue].filter((one) => one !== main.what && one !== second?.what);
  const companion = (n: number) => companions[company[(seed + n) % company.length] ?? 'coins'];
  const standing = { main, beside: second ?? companion(0), last: companion(1) };
  const hueOf = ({ hue }: Topic) => (hue === main.hue ? contrastOf[hue] : hue);
  const hues = { main: main.hue, beside: hueOf(standing.beside), last: hueOf(standing.last) };

  const isTurned = seed % 2 === 0;
  const across = (x: number, size = 0) => (isTurned ? width - x - size : x);
  const things = Object.entries(places).map(([role, [x, y, size, turn]]) => {
    const { what, on } = standing[role as keyof typeof standing];
    const paint = paintOf(hues[role as keyof typeof hues]);
    return place(thing(what, paint, on), across(x, size), y, size, isTurned ? -turn : turn);
  });
  const { soft, strong } = tones[main.hue];
  const lively = [tones[hues.beside].fill, strong, GOLD];
  const state = stateOf(name);
  return drawn(
    width,
    height,
    [
      lights([...Object.values(hues), 'green']),
      shadow,
      `<path d="${blobs[seed % blobs.length]}"${spread} fill="${soft}"/>`,
      ...stars.map(([x, y, r], i) => starAt(across(x), y, r, i ? strong : GOLD)),
      ...dots.map(([x, y, r], i) => `<circle cx="${across(x)}" cy="${y}" r="${r}" fill="${lively[i]}"/>`),
      ...things,
      state ? badge(state, across(mark[0]), mark[1]) : '',
    ].join(''),
  );
}
