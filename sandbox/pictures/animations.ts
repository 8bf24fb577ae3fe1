import { tones } from './drawing';
import { motifOf } from './motifs';

// Files of the Lottie format, put together from circles, rounded boxes and lines.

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
      it: [
        ...shapes,
        { ty: 'tr', p: still([0, 0]), a: still([0, 0]), s: still([100, 100]), r: still(0), o: still(100) },
      ],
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

/** A quarter of the ring, in steps too small to see. */
const arc = Array.from({ length: 13 }, (_, at): Point => {
  const angle = (at / 12) * (Math.PI / 2);
  return [Math.sin(angle) * 60, -Math.cos(angle) * 60];
});

const turning = () => [
  layer([line(...arc), stroke(tones.green.strong, 14)], {
    at: [200, 200],
    turn: [
      { at: 0, to: [0] },
      { at: FRAMES, to: [720] },
    ],
  }),
  layer([circle(120), stroke(tones.green.soft, 14)], { at: [200, 200] }),
];

/** A phone whose rows fill one after the other, with coins or cards around it. */
function phone(name: string) {
  const tone = tones[motifOf(name).hue];
  const rows = [-60, -20, 20, 60].map((y, i) =>
    layer([box(110, 18, 9), fill(i % 2 ? tone.fill : tone.strong)], {
      at: [200, 200 + y],
      opacity: [
        { at: 8 + i * 12, to: [0] },
        { at: 20 + i * 12, to: [100] },
        { at: 106, to: [100] },
        { at: 118, to: [0] },
      ],
    }),
  );
  const coins = (
    [
      [86, 130],
      [318, 104],
      [322, 276],
      [92, 290],
    ] as Point[]
  ).map((at, i) =>
    layer([circle(i % 2 ? 44 : 58), fill(i % 2 ? tones.yellow.fill : tone.fill)], {
      at,
      place: float(at, 12 + i * 4, 4),
    }),
  );
  return [
    ...rows,
    layer([box(150, 250, 22), fill('#FFFFFF')], { at: [200, 200] }),
    layer([box(166, 266, 30), fill(tone.ink)], { at: [200, 200] }),
    ...coins,
    layer([circle(330), fill(tone.soft)], { at: [200, 200] }),
  ];
}

/** The animation of a name: 400 points square, two seconds long. */
export function animation(name: string): object {
  const layers = /confetti|congrats/.test(name)
    ? confetti()
    : /success|finaltip/.test(name)
      ? check()
      : /^loading|feed-loading/.test(name)
        ? turning()
        : phone(name);
  return {
    v: '5.7.4',
    fr: 60,
    ip: 0,
    op: FRAMES,
    w: 400,
    h: 400,
    nm: name,
    ddd: 0,
    assets: [],
    layers: layers.map((one, i) => ({ ...one, ind: i + 1, nm: `${i + 1}` })),
  };
}
