import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(import.meta.dirname, '../../node_modules/@phosphor-icons/core/assets');

export type Weight = 'duotone' | 'fill' | 'bold' | 'regular';

/** The shapes of an icon, drawn in a box of 256 by 256. */
export function shapesOf(name: string, weight: Weight): string {
  const file = join(folder, weight, `${name}${weight === 'regular' ? '' : `-${weight}`}.svg`);
  const drawing = readFileSync(file, 'utf8');
  return drawing.slice(drawing.indexOf('>') + 1, drawing.lastIndexOf('</svg>'));
}

/** Draws an icon: lines in `ink`, enclosed areas in `fill`. */
export const sign = (
  name: string,
  weight: Weight,
  x: number,
  y: number,
  size: number,
  ink: string,
  fill = ink,
) =>
  `<svg x="${x}" y="${y}" width="${size}" height="${size}" viewBox="0 0 256 256" fill="${ink}">${shapesOf(name, weight).replaceAll('opacity="0.2"', `fill="${fill}"`)}</svg>`;
