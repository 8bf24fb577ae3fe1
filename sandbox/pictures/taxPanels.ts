import { type Drawing, drawn, write } from './canvas';
import { type Hue, lights, tones } from './paints';
import { sign } from './signs';
import { starAt } from './things';

const { ink, fill } = tones.grey;

const sayings = [
  ['Filed.', 'For free.'],
  ['Taxes done', 'before lunch.'],
  ['$0 to file.', 'Really.'],
  ['My refund', 'is on its way.'],
  ['Two states,', 'one evening.'],
] as const;

/** A picture that users share with their friends after filing. */
export function shareCard(name: string): Drawing {
  const place = (Number(/\d/.exec(name)?.[0] ?? 1) - 1) % sayings.length;
  const hue: Hue = (['green', 'violet', 'orange', 'blue', 'pink'] as const)[place] ?? 'green';
  const [first, second] = sayings[place] ?? sayings[0];
  const tone = tones[hue];
  return drawn(
    320,
    420,
    `${lights([hue])}<rect width="320" height="420" fill="${tone.soft}"/><circle cx="230" cy="300" r="170" fill="${tone.fill}" opacity=".5"/>${write(first, 28, 82, 36, ink, 'display')}${write(second, 28, 126, 36, ink, 'display')}${sign('seal-percent', 'duotone', 96, 176, 190, tone.ink, tone.fill)}${starAt(52, 210, 16, tone.strong)}${starAt(284, 178, 11, tone.strong)}${starAt(44, 386, 14, tones.green.strong)}${write('kivo', 66, 394, 24, ink, 'display')}`,
  );
}

/** A screenshot of the tax partner's page that asks for consent to share the return. */
export function consentPage(name: string): Drawing {
  const isClassic = name.includes('classic');
  const { strong, soft } = tones[isClassic ? 'blue' : 'violet'];
  const bar = (x: number, y: number, width: number) =>
    `<rect x="${x}" y="${y}" width="${width}" height="8" rx="4" fill="${fill}"/>`;
  const head = isClassic
    ? `<path d="M12 28a16 16 0 0 1 16-16h324a16 16 0 0 1 16 16v34H12z" fill="${strong}"/>${write('Form 1040', 32, 45, 17, '#fff', 'display')}`
    : `<circle cx="44" cy="44" r="14" fill="${soft}"/>${sign('check', 'bold', 36, 36, 16, strong)}`;
  return drawn(
    380,
    400,
    `<rect x="12" y="12" width="356" height="376" rx="16" fill="#fff" stroke="${fill}" stroke-width="2"/>${head}${write('Share your return', 32, 104, 24, ink, 'display')}${bar(32, 126, 300)}${bar(32, 146, 270)}${bar(32, 166, 190)}${write('Your name', 32, 216, 15, ink)}<rect x="32" y="228" width="316" height="46" rx="${isClassic ? 4 : 12}" fill="none" stroke="${ink}" stroke-width="1.5"/>${write('First and last name', 46, 257, 15, tones.grey.strong)}<rect x="32" y="312" width="316" height="50" rx="${isClassic ? 4 : 25}" fill="${strong}"/>${write('Continue', 156, 343, 17, '#fff', 'display')}`,
  );
}
