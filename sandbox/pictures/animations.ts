import { signFor, type Topic, topicsOf } from './motifs';
import { emoji } from './objects';
import { outlinesOf } from './outlines';
import { type Hue, tones } from './paints';
import { toPng } from './png';
import { shapesOf } from './signs';

// Builds Lottie files from circles, rounded boxes and lines.

type Point = [number, number];
type Keys = { at: number; to: number[] }[];

const colour = (hex: string) =>
  [1, 3, 5].map((i) => Number.parseInt(hex.slice(i, i + 2), 16) / 255).concat(1);
const still = (k: number | number[]) => ({ a: 0, k });
const moving = (keys: Keys) => ({
  a: 1,
  k: keys.map(({ at, to }) => ({
    t: at,
    s: to,
    i: { x: to.map(() => 0.4), y: to.map(() => 1) },
    o: { x: to.map(() => 0.4), y: to.map(() => 0) },
  })),
});

/** The transform of a group of shapes inside its layer. */
const placed = (x: number, y: number, percent = 100) => ({
  ty: 'tr',
  p: still([x, y]),
  a: still([0, 0]),
  s: still([percent, percent]),
  r: still(0),
  o: still(100),
});

const FRAMES = 120;

interface Look {
  at: Point;
  scale?: Keys;
  place?: Keys;
  turn?: Keys;
  opacity?: Keys;
}

const layer = (shapes: object[], { at, scale, place, turn, opacity }: Look) => ({
  ty: 4,
  ddd: 0,
  sr: 1,
  ip: 0,
  op: FRAMES,
  st: 0,
  bm: 0,
  ks: {
    o: opacity ? moving(opacity) : still(100),
    r: turn ? moving(turn) : still(0),
    p: place ? moving(place) : still([...at, 0]),
    a: still([0, 0, 0]),
    s: scale ? moving(scale) : still([100, 100, 100]),
  },
  shapes: [
    {
      ty: 'gr',
      it: [...shapes, placed(0, 0)],
    },
  ],
});

const fill = (hex: string) => ({ ty: 'fl', c: still(colour(hex)), o: still(100), r: 1 });
const stroke = (hex: string, width: number) => ({
  ty: 'st',
  c: still(colour(hex)),
  o: still(100),
  w: still(width),
  lc: 2,
  lj: 2,
});
const circle = (size: number) => ({ ty: 'el', p: still([0, 0]), s: still([size, size]) });
const box = (width: number, height: number, r: number) => ({
  ty: 'rc',
  p: still([0, 0]),
  s: still([width, height]),
  r: still(r),
});
const line = (...v: Point[]) => ({
  ty: 'sh',
  ks: still({ v, i: v.map(() => [0, 0]), o: v.map(() => [0, 0]), c: false } as unknown as number[]),
});
const drawn = (from: number, to: number) => ({
  ty: 'tm',
  s: still(0),
  e: moving([
    { at: from, to: [0] },
    { at: to, to: [100] },
  ]),
  o: still(0),
  m: 1,
});

const pop = (from: number): Keys => [
  { at: from, to: [0, 0, 100] },
  { at: from + 14, to: [112, 112, 100] },
  { at: from + 22, to: [100, 100, 100] },
];
const float = ([x, y]: Point, by: number, late = 0): Keys => [
  { at: 0, to: [x, y + late, 0] },
  { at: 60, to: [x, y - by, 0] },
  { at: FRAMES, to: [x, y + late, 0] },
];

const paper = ['#8BDDB0', '#94C3F7', '#BDA9F2', '#FDB878', '#F8D467', '#F9A69A'];

const confetti = () =>
  Array.from({ length: 28 }, (_, i) => {
    const x = 20 + ((i * 97) % 360);
    const start = (i * 7) % 40;
    return layer([box(10, 18, 3), fill(paper[i % paper.length] ?? '#8BDDB0')], {
      at: [x, -20],
      place: [
        { at: start, to: [x, -20, 0] },
        { at: FRAMES - 1, to: [x + ((i * 31) % 60) - 30, 430, 0] },
      ],
      turn: [
        { at: start, to: [0] },
        { at: FRAMES - 1, to: [i % 2 ? 540 : -540] },
      ],
    });
  });

const check = () => [
  layer([line([-40, 4], [-12, 32], [44, -28]), drawn(18, 40), stroke('#FFFFFF', 18)], { at: [200, 200] }),
  layer([circle(200), fill(tones.green.strong)], { at: [200, 200], scale: pop(2) }),
  layer([circle(260), fill(tones.green.soft)], { at: [200, 200], scale: pop(0) }),
];

/** A quarter of a ring, made of 16 straight lines that look like a curve. */
const arcOf = (radius: number) =>
  Array.from({ length: 17 }, (_, at): Point => {
    const angle = (at / 16) * (Math.PI / 2);
    return [Math.sin(angle) * radius, -Math.cos(angle) * radius];
  });

const round: Keys = [
  { at: 0, to: [0] },
  { at: FRAMES, to: [720] },
];

const turning = () => [
  layer([line(...arcOf(60)), stroke(tones.green.strong, 14)], { at: [200, 200], turn: round }),
  layer([circle(120), stroke(tones.green.soft, 14)], { at: [200, 200] }),
];

const shapesIn = (name: string) =>
  [...shapesOf(name, 'fill').matchAll(/ d="([^"]+)"/g)].flatMap(([, d = '']) =>
    outlinesOf(d).map((outline) => ({ ty: 'sh', ks: still(outline as unknown as number[]) })),
  );

const glyph = (name: string, size: number, hex: string) => ({
  ty: 'gr',
  it: [...shapesIn(name), fill(hex), placed(-size / 2, -size / 2, (size / 256) * 100)],
});

const breath: Keys = [
  { at: 0, to: [100, 100, 100] },
  { at: 60, to: [106, 106, 100] },
  { at: FRAMES, to: [100, 100, 100] },
];

/** A rounded tile with an icon on it and a darker lower edge. */
const tile = (sign: string, hue: Hue, at: Point, size: number, look: Partial<Look> = {}) =>
  layer(
    [
      glyph(sign, size * 0.62, '#FFFFFF'),
      { ty: 'gr', it: [box(size, size, size * 0.28), fill(tones[hue].strong), placed(0, 0)] },
      { ty: 'gr', it: [box(size, size, size * 0.28), fill(tones[hue].ink), placed(0, size * 0.06)] },
    ],
    { at, ...look },
  );

/** Two tiles, with dots that move from the first to the second. */
const passing = (from: Topic, to: Topic) => [
  tile(signFor(from), from.hue, [100, 200], 116, { place: float([100, 200], 6) }),
  tile(signFor(to), to.hue, [300, 200], 116, { place: float([300, 200], 6, 4) }),
  ...[0, 1, 2].map((i) =>
    layer([circle(16), fill('#FFC53D')], {
      at: [160, 200],
      place: [
        { at: i * 18, to: [150, 200, 0] },
        { at: i * 18 + 72, to: [250, 200, 0] },
      ],
      opacity: [
        { at: i * 18, to: [0] },
        { at: i * 18 + 14, to: [100] },
        { at: i * 18 + 58, to: [100] },
        { at: i * 18 + 72, to: [0] },
      ],
    }),
  ),
  layer([circle(350), fill(tones[from.hue].soft)], { at: [200, 200] }),
];

/** Shows that something is being worked on: an arc turns around the main tile. */
const working = (main: Topic, beside: Topic) => [
  tile(signFor(beside), beside.hue === main.hue ? 'yellow' : beside.hue, [312, 108], 72, {
    place: float([312, 108], 12),
  }),
  tile(signFor(main), main.hue, [200, 200], 148, { scale: breath }),
  layer([circle(26), fill('#FFC53D')], { at: [96, 302], place: float([96, 302], 14, 4) }),
  layer([line(...arcOf(132)), stroke(tones[main.hue].strong, 10)], { at: [200, 200], turn: round }),
  layer([circle(264), stroke('#FFFFFF', 10)], { at: [200, 200] }),
  layer([circle(350), fill(tones[main.hue].soft)], { at: [200, 200] }),
];

/** The star of the current logo grows where the product's former name was. */
const rising = () => [
  layer([glyph('star-four', 250, tones.green.strong)], {
    at: [200, 200],
    scale: breath,
    turn: [
      { at: 0, to: [-90] },
      { at: 40, to: [0] },
      { at: FRAMES, to: [0] },
    ],
  }),
  ...[0, 1, 2, 3, 4, 5].map((i) => {
    const [x, y] = [200 + Math.cos(i * 1.05) * 150, 200 + Math.sin(i * 1.05) * 150];
    return layer([glyph('star-four', i % 2 ? 34 : 50, '#FFC53D')], { at: [x, y], scale: pop(24 + i * 8) });
  }),
];

/** The app shows an amount in the middle of this animation, so the tiles stand above and below it. */
const around = (main: Topic, beside: Topic) => [
  tile(signFor(main), main.hue, [200, 82], 96, { place: float([200, 82], 6) }),
  tile(signFor(beside), beside.hue === main.hue ? 'yellow' : beside.hue, [200, 318], 96, {
    place: float([200, 318], 6, 4),
  }),
  layer([line(...arcOf(132)), stroke(tones[main.hue].strong, 10)], { at: [200, 200], turn: round }),
  layer([circle(264), stroke('#FFFFFF', 10)], { at: [200, 200] }),
  layer([circle(350), fill(tones[main.hue].soft)], { at: [200, 200] }),
];

const travelling = () => [
  layer([line([-110, 0], [110, 0]), line([40, -70], [110, 0], [40, 70]), stroke(tones.blue.strong, 34)], {
    at: [200, 200],
    place: [
      { at: 0, to: [140, 200, 0] },
      { at: 70, to: [250, 200, 0] },
      { at: FRAMES, to: [250, 200, 0] },
    ],
    opacity: [
      { at: 0, to: [0] },
      { at: 24, to: [100] },
      { at: 84, to: [100] },
      { at: FRAMES - 4, to: [0] },
    ],
  }),
];

/** Coins rain on an umbrella. The upper part stays empty, because the app writes an amount there. */
const rain = () => [
  layer([glyph('umbrella', 300, '#FFFFFF')], {
    at: [195, 560],
    scale: pop(0),
  }),
  ...Array.from({ length: 14 }, (_, i) => {
    const x = 30 + ((i * 83) % 340);
    const start = (i * 5) % 50;
    return layer([circle(30), stroke('#A66A04', 4), circle(44), fill('#FFC53D')], {
      at: [x, -40],
      place: [
        { at: start, to: [x, -40, 0] },
        { at: FRAMES - 1, to: [x, 900, 0] },
      ],
    });
  }),
];

const won = () => [
  ...confetti(),
  tile('trophy', 'green', [200, 200], 72, { scale: pop(10) }),
  layer([circle(120), fill(tones.green.soft)], { at: [200, 200], scale: pop(0) }),
];

const MOTHER = { w: 430, h: 515 };

/** An image in the format of Lottie files. All players accept PNG, but not SVG. */
async function mother() {
  const { box, body } = emoji('mother');
  const [x = 0, y = 0, width = 0, height = 0] = box;
  const bottom = y + height;
  // The figure ends at the waist. Without a shadow it would float above the lower edge of the panel.
  const shadow = `<radialGradient id="s"><stop stop-color="#10183A" stop-opacity=".34"/><stop offset="1" stop-color="#10183A" stop-opacity="0"/></radialGradient><ellipse cx="${x + width / 2}" cy="${bottom}" rx="${width / 2}" ry="${height / 30}" fill="url(#s)"/>`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${width} ${(height * 31) / 30}" width="${MOTHER.w}" height="${MOTHER.h}">${shadow}${body}</svg>`;
  return { id: 'mother', ...MOTHER, u: '', e: 1, p: `data:image/png;base64,${await toPng(svg)}` };
}

/** The position of each small heart, its size, and the frame in which it appears. */
const hearts: [x: number, y: number, size: number, from: number][] = [
  [128, 150, 34, 200],
  [372, 120, 38, 203],
  [106, 78, 42, 216],
  [394, 196, 44, 218],
  [150, 214, 48, 231],
  [352, 48, 50, 238],
  [92, 196, 54, 256],
  [406, 66, 58, 262],
];

/**
 * A mother with her baby in front of a heart. The app plays this up to a frame that depends on the tip, so the heart
 * grows and more small ones appear.
 */
const giving = () => [
  ...hearts.map(([x, y, size, from]) =>
    layer([glyph('heart', size, tones.coral.strong)], {
      at: [x, y],
      scale: [
        { at: from, to: [0, 0, 100] },
        { at: from + 8, to: [115, 115, 100] },
        { at: from + 12, to: [100, 100, 100] },
      ],
    }),
  ),
  {
    ty: 2,
    refId: 'mother',
    ip: 0,
    st: 0,
    ks: {
      o: still(100),
      r: still(0),
      p: still([250, 154, 0]),
      a: still([MOTHER.w / 2, MOTHER.h / 2, 0]),
      s: still([45, 45, 100]),
    },
  },
  layer([glyph('heart', 260, tones.pink.fill)], {
    at: [250, 140],
    scale: [
      { at: 200, to: [70, 70, 100] },
      { at: 215, to: [82, 82, 100] },
      { at: 230, to: [92, 92, 100] },
      { at: 255, to: [104, 104, 100] },
      { at: 280, to: [114, 114, 100] },
    ],
  }),
];

const coins: Topic = { hue: 'yellow', what: 'coins', on: '' };

const special: [RegExp, () => object[]][] = [
  [/congrats/, won],
  [/confetti/, confetti],
  [/final tip/, giving],
  [/success/, check],
  [/^loading/, turning],
  [/arrow/, travelling],
  [/varn to/, rising],
  [/brella/, rain],
];

/** All animations take two seconds and are 400 points square, except those that fill a page. */
export async function animation(name: string): Promise<object | undefined> {
  const [main, beside] = topicsOf(name);
  const arranged = / around /.test(name) ? around : / to |linking/.test(name) && beside ? passing : working;
  const layers =
    special.find(([words]) => words.test(name))?.[1]() ?? (main && arranged(main, beside ?? coins));
  if (!layers) return undefined;
  const isTip = /final tip/.test(name);
  const [w, h] = /brella/.test(name) ? [390, 844] : isTip ? [500, 270] : [400, 400];
  const frames = isTip ? 290 : FRAMES;
  return {
    v: '5.7.4',
    fr: 60,
    ip: 0,
    op: frames,
    w,
    h,
    nm: name,
    ddd: 0,
    assets: isTip ? [await mother()] : [],
    layers: layers.map((one, i) => ({ ...one, op: frames, ind: i + 1, nm: `${i + 1}` })),
  };
}
