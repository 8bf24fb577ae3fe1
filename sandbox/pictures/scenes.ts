import { type Drawing, drawn } from './canvas';
import { type ObjectName, objectNamed, type StandingObject } from './objects';
import { type Hue, lights, tones } from './paints';
import { sign } from './signs';

/** A small sign at the main object's corner. */
const marks = {
  failed: ['coral', 'x'],
  warning: ['orange', 'exclamation-mark'],
  waiting: ['yellow', 'clock'],
  unsure: ['yellow', 'question-mark'],
  locked: ['grey', 'lock-simple'],
  new: ['blue', 'plus'],
  done: ['green', 'check'],
} satisfies Record<string, [Hue, string]>;

type Mark = keyof typeof marks;

/** An object in a scene, or the mark at the main object. */
export type Part = ObjectName | Mark;

const isMark = (part: Part): part is Mark => part in marks;

/**
 * All objects stand on a line at the height `ground`, within `span` in the middle of the picture. `main` and `companion`
 * are the largest width and height of an object, `circle` is the pale disc behind them.
 */
const layouts = {
  square: {
    size: [600, 600],
    span: 504,
    ground: 508,
    main: [400, 400],
    companion: [220, 210],
    circle: [300, 290, 278],
  },
  /** For a low box, which has room for a third object. Some pages crop the upper and the lower edge. */
  wide: {
    size: [900, 540],
    span: 756,
    ground: 470,
    main: [400, 370],
    companion: [240, 250],
    circle: [450, 270, 228],
  },
  /** For cards that crop two opposite sides by up to an eighth each. */
  card: {
    size: [600, 600],
    span: 420,
    ground: 480,
    main: [340, 350],
    companion: [190, 180],
    circle: [300, 300, 220],
  },
  /** For pictures that are cropped to a circle. */
  round: {
    size: [600, 600],
    span: 440,
    ground: 450,
    main: [330, 310],
    companion: [180, 170],
    circle: [300, 300, 300],
  },
  /** For pages that show text over the lower third. */
  upper: {
    size: [600, 690],
    span: 373,
    ground: 376,
    main: [296, 296],
    companion: [163, 155],
    circle: [300, 215, 206],
  },
  /** For a banner whose lowest fifth is covered by the page. */
  raised: {
    size: [900, 540],
    span: 756,
    ground: 416,
    main: [400, 330],
    companion: [230, 220],
    circle: [450, 218, 210],
  },
  /** For a banner that is cropped to a strip. The circle fills it. */
  strip: {
    size: [900, 351],
    span: 756,
    ground: 312,
    main: [420, 262],
    companion: [230, 190],
    circle: [450, 175, 500],
  },
  /** For a narrow box beside a text. */
  tall: {
    size: [340, 600],
    span: 330,
    ground: 580,
    main: [330, 560],
    companion: [0, 0],
    circle: [170, 330, 140],
  },
} as const;

export type Shape = keyof typeof layouts;
type Layout = (typeof layouts)[Shape];

const round = (value: number) => Math.round(value * 10) / 10;

/** The object in its largest size within the given one. */
function fitted(object: StandingObject, [most, highest]: readonly [number, number]) {
  const [, , width = 1, height = 1] = object.box;
  const scale = Math.min(most / width, highest / height);
  return { ...object, width: width * scale, height: height * scale };
}

/**
 * Puts the first companion to the right of the main object and the second one to its left. They only cover it as far as
 * there is no room beside it.
 */
function arrange(objects: StandingObject[], { size: [width], span, main, companion }: Layout) {
  const [large, right, left] = objects.map((one, index) => fitted(one, index ? companion : main));
  const room = (span - large!.width) / (objects.length - 1);
  const visible = (one?: { width: number }) => (one ? Math.min(one.width * 0.92, room) : 0);
  const start = (width - large!.width - visible(right) + visible(left)) / 2;
  return [
    { ...large!, x: start },
    ...(left ? [{ ...left, x: start - visible(left) }] : []),
    ...(right ? [{ ...right, x: start + large!.width + visible(right) - right.width }] : []),
  ];
}

const shade = (x: number, y: number, rx: number, ry: number, opacity: number) =>
  `<ellipse cx="${round(x)}" cy="${round(y)}" rx="${round(rx)}" ry="${round(ry)}" fill="url(#s)" opacity="${opacity}"/>`;

const badge = (mark: Mark, x: number, y: number) => {
  const [hue, name] = marks[mark];
  const colour = hue === 'grey' ? tones.grey.ink : tones[hue].strong;
  return `<circle cx="${x}" cy="${y}" r="47" fill="#fff"/><circle cx="${x}" cy="${y}" r="38" fill="${colour}"/>${sign(name, 'bold', x - 24, y - 24, 48, '#fff')}`;
};

/**
 * Draws objects on the ground, with a pale circle behind them. The shadows are gradients, because phones ignore the
 * filters of SVG files.
 */
export function scene(parts: readonly Part[], shape: Shape): Drawing {
  const layout: Layout = layouts[shape];
  const mark = parts.find(isMark);
  const objects = parts.filter((part) => !isMark(part)).map((name) => objectNamed(name as ObjectName));
  const arranged = arrange(objects, layout);
  const main = arranged[0]!;
  // Low objects, such as a card, would leave the upper half empty.
  const ground = layout.ground - (layout.main[1] - main.height) * 0.35;
  const standing = arranged.map(({ box, body, x, width, height }, index) => {
    const [middle, top] = [x + width / 2, ground - height];
    // Separates a companion from the main object behind it.
    const behind = index ? shade(middle, ground - height / 2, width * 0.6, height * 0.6, 0.5) : '';
    return `${shade(middle, ground, width * 0.56, 16, 1)}${behind}<svg x="${round(x)}" y="${round(top)}" width="${round(width)}" height="${round(height)}" viewBox="${box.join(' ')}" overflow="visible">${body}</svg>`;
  });
  const [width, height] = layout.size;
  const [cx, cy, r] = layout.circle;
  return drawn(
    width,
    height,
    [
      lights([...objects.map(({ hue }) => hue), 'green']),
      '<radialGradient id="s"><stop stop-color="#10183A" stop-opacity=".34"/><stop offset="1" stop-color="#10183A" stop-opacity="0"/></radialGradient>',
      `<circle cx="${cx}" cy="${cy}" r="${r}" fill="${tones[main.hue].soft}"/>`,
      ...standing,
      mark ? badge(mark, round(main.x + main.width - 30), round(ground - main.height + 40)) : '',
    ].join(''),
  );
}
