import { type Drawing, drawn } from './canvas';
import { lineOf, signFor, topicsOf } from './motifs';
import { type Hue, lights, paintOf, tones } from './paints';
import { sign } from './signs';
import { type ThingName, thing } from './things';

const named = (name: string) => (Object.keys(tones) as Hue[]).find((hue) => name.split(' ').includes(hue));

/** Stickers are shown large, so they get a detailed drawing in place of an icon. */
const isSticker = (what: string): what is ThingName =>
  ['pumpkin', 'ghost', 'bat', 'witch', 'castle'].includes(what);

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
    const sticker = `${lights([hue])}${thing(topic.what, paintOf(hue))}`;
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
