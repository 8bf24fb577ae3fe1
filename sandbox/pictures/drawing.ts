import { type Drawing, drawn } from './canvas';
import { seedOf } from './logos';
import { lineOf, signFor, stateOf, type Topic, topicsOf } from './motifs';
import { type Hue, lights, paintOf, tones } from './paints';
import { sign } from './signs';
import { starAt, thing } from './things';

const named = (name: string) => (Object.keys(tones) as Hue[]).find((hue) => name.split(' ').includes(hue));

/** Stickers are looked at closely: they are the thing itself. */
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

/** What stands beside a thing that a name leaves alone. */
const company: [string, Hue][] = [
  ['coins', 'yellow'],
  ['card', 'blue'],
  ['phone', 'violet'],
  ['cash', 'green'],
  ['chat', 'pink'],
  ['calendar', 'coral'],
  ['bars', 'teal'],
];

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

/** Things that stand together on a soft ground. They suit any page, white or coloured. */
export function scene(name: string, wide: boolean): Drawing | undefined {
  const [main, second] = topicsOf(name);
  if (!main) return undefined;
  const seed = seedOf(name);
  const others = company.filter(([other]) => other !== main.what && other !== second?.what);
  const [what, hue] = others[seed % others.length] ?? company[0]!;
  const extra: Topic = { what, hue: hue === main.hue ? 'yellow' : hue, on: 'star-four' };
  const [last] = others[(seed + 1) % others.length] ?? company[0]!;
  const beside = second ? { ...second, hue: second.hue === main.hue ? 'yellow' : second.hue } : extra;
  const flip = seed % 2 === 0;
  const width = wide ? 900 : 600;
  const across = (x: number, size = 0) => (flip ? width - x - size : x);
  const put = (topic: Topic, x: number, y: number, size: number, turn: number) =>
    place(thing(topic.what, paintOf(topic.hue), topic.on), across(x, size), y, size, flip ? -turn : turn);
  const state = stateOf(name);
  const ground = `<path d="${blobs[seed % blobs.length]}"${wide ? ' transform="translate(0 -16) scale(1.5 .93)"' : ''} fill="${tones[main.hue].soft}"/>`;
  const bits = [
    starAt(across(wide ? 330 : 96), wide ? 92 : 168, 26, '#FFC53D'),
    starAt(across(wide ? 806 : 516), wide ? 372 : 410, 18, tones[main.hue].strong),
    `<circle cx="${across(wide ? 120 : 70)}" cy="${wide ? 170 : 330}" r="11" fill="${tones[beside.hue].fill}"/><circle cx="${across(210)}" cy="${wide ? 96 : 84}" r="8" fill="${tones[main.hue].strong}"/><circle cx="${across(470)}" cy="${wide ? 476 : 528}" r="9" fill="#FFC53D"/>`,
  ].join('');
  const things = wide
    ? put(beside, 586, 96, 240, 9) +
      put(second ? extra : { ...extra, what: last }, 96, 206, 212, -9) +
      put(main, 286, 94, 340, -3)
    : put(beside, 326, 66, 216, 10) + put(main, 92, 196, 330, -4);
  const mark = state ? badge(state, across(wide ? 620 : 438), wide ? 400 : 462) : '';
  return drawn(
    width,
    wide ? 540 : 600,
    `${lights([main.hue, beside.hue, extra.hue, 'green'])}${shadow}${ground}${bits}${things}${mark}`,
  );
}
