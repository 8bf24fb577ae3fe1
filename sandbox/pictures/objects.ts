import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type Hue, paintOf } from './paints';
import { type ThingName, thing } from './things';

/** An object as an SVG drawing. `box` is the area that it covers: x, y, width and height. */
export interface StandingObject {
  hue: Hue;
  box: number[];
  body: string;
}

/** Our own drawings. `box` is the part that they cover of their 200 by 200 units, `on` the icon that they carry. */
const things = {
  bag: ['pink', 'bag', [14, 11, 172, 182], 'percent'],
  bank: ['blue', 'bank', [6, 13, 188, 173]],
  bars: ['teal', 'bars', [6, 14, 188, 172]],
  bell: ['orange', 'bell', [14, 9, 172, 178]],
  bill: ['orange', 'paper', [32, 6, 136, 188], 'currency-dollar'],
  bin: ['coral', 'bin', [18, 2, 164, 190]],
  boost: ['violet', 'bolt', [4, 4, 192, 192]],
  bookmark: ['blue', 'bookmark', [36, 4, 128, 191]],
  bulb: ['yellow', 'bulb', [2, -2, 197, 187]],
  calendar: ['coral', 'calendar', [16, 8, 168, 182], 'check-fat'],
  car: ['teal', 'car', [6, 44, 188, 126]],
  card: ['blue', 'card', [6, 40, 188, 120]],
  cash: ['green', 'cash', [-13, 38, 217, 132]],
  checklist: ['teal', 'paper', [32, 6, 136, 188], 'check-fat'],
  clock: ['orange', 'clock', [14, 12, 172, 183]],
  coins: ['yellow', 'coins', [20, 28, 160, 152]],
  contacts: ['blue', 'book', [12, 8, 168, 182]],
  contract: ['violet', 'paper', [32, 6, 136, 188], 'percent'],
  crown: ['violet', 'crown', [10, 20, 181, 158]],
  envelope: ['blue', 'envelope', [10, 12, 180, 174]],
  feed: ['blue', 'phone', [46, 2, 108, 196], 'newspaper'],
  fingerprint: ['violet', 'phone', [46, 2, 108, 196], 'fingerprint'],
  gauge: ['violet', 'gauge', [2, 26, 196, 148]],
  ghost: ['violet', 'ghost', [28, 6, 144, 189]],
  gift: ['coral', 'gift', [14, 13, 172, 177]],
  hourglass: ['yellow', 'hourglass', [32, 8, 136, 184]],
  house: ['orange', 'house', [7, 8, 186, 184]],
  id: ['blue', 'id', [4, 30, 192, 140]],
  insurance: ['blue', 'shield', [18, 3, 164, 192], 'car-profile'],
  lens: ['teal', 'lens', [4, 4, 191, 191], 'chart-bar'],
  lock: ['blue', 'lock', [26, 12, 148, 180]],
  noDate: ['coral', 'calendar', [16, 8, 168, 182], 'x'],
  otherCard: ['orange', 'card', [6, 40, 188, 120]],
  password: ['violet', 'phone', [46, 2, 108, 196], 'password'],
  person: ['green', 'person', [4, 4, 192, 193]],
  phone: ['violet', 'phone', [46, 2, 108, 196]],
  pie: ['orange', 'pie', [6, 14, 180, 182]],
  piggy: ['pink', 'piggy', [3, 4, 194, 189]],
  pin: ['coral', 'pin', [10, 2, 180, 192]],
  plane: ['blue', 'plane', [0, 12, 192, 172]],
  pumpkin: ['orange', 'pumpkin', [4, 6, 192, 185]],
  quote: ['teal', 'paper', [32, 6, 136, 188], 'car-profile'],
  robot: ['violet', 'robot', [2, 1, 196, 183]],
  rocket: ['violet', 'rocket', [9, 18, 158, 171]],
  shield: ['blue', 'shield', [18, 3, 164, 192], 'lock-key'],
  star: ['yellow', 'star', [3, 6, 194, 188]],
  store: ['orange', 'store', [8, 14, 184, 178]],
  support: ['yellow', 'videoCall', [46, 2, 108, 196]],
  tax: ['orange', 'paper', [32, 6, 136, 188], 'seal-percent'],
  transactions: ['teal', 'paper', [32, 6, 136, 188], 'arrows-left-right'],
  trophy: ['green', 'trophy', [11, 10, 178, 184]],
  umbrella: ['violet', 'umbrella', [6, 2, 188, 188]],
  wallet: ['green', 'wallet', [12, 14, 182, 170]],
  witch: ['violet', 'witch', [2, 6, 196, 178]],
} satisfies Record<string, [hue: Hue, thing: ThingName, box: number[], on?: string]>;

/** Objects from the folder `emoji`, and the colour of the circle behind them. */
const emojiHues = {
  airplane: 'blue',
  books: 'green',
  bus: 'yellow',
  camera: 'pink',
  cart: 'green',
  coffee: 'orange',
  die: 'violet',
  folder: 'yellow',
  hand: 'yellow',
  key: 'yellow',
  liberty: 'teal',
  lotion: 'pink',
  luggage: 'blue',
  mailbox: 'blue',
  meal: 'orange',
  pencil: 'orange',
  plug: 'yellow',
  popcorn: 'pink',
  stethoscope: 'blue',
  television: 'teal',
  'thumbs-down': 'coral',
  'thumbs-up': 'green',
} satisfies Record<string, Hue>;

export type ObjectName = keyof typeof things | keyof typeof emojiHues;

const isEmoji = (name: ObjectName): name is keyof typeof emojiHues => name in emojiHues;

/** The drawing of a file in the folder `emoji`. */
export function emoji(name: string) {
  const file = readFileSync(join(import.meta.dirname, 'emoji', `${name}.svg`), 'utf8');
  const box = /viewBox="([^"]+)"/.exec(file)?.[1]?.split(' ').map(Number) ?? [];
  return { box, body: file.slice(file.indexOf('>') + 1, file.lastIndexOf('</svg>')) };
}

export function objectNamed(name: ObjectName): StandingObject {
  if (isEmoji(name)) return { hue: emojiHues[name], ...emoji(name) };
  const [hue, drawnAs, box, on]: [Hue, ThingName, number[], string?] = things[name];
  return { hue, box, body: thing(drawnAs, paintOf(hue), on) };
}
