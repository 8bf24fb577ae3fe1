import { faces } from './letters';

/** A drawing and the box it was made for. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

export const drawn = (width: number, height: number, body: string): Drawing => ({ width, height, body });

export const write = (
  text: string,
  x: number,
  y: number,
  size: number,
  colour: string,
  face: keyof typeof faces = 'regular',
) =>
  `<text x="${x}" y="${y}" font-family="${faces[face]}" font-size="${size}" fill="${colour}">${text}</text>`;
