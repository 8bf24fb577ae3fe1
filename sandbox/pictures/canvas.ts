import { faces } from './letters';

/** A drawing and the box it was made for. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

export const drawn = (width: number, height: number, body: string): Drawing => ({ width, height, body });

/** For `write`: `x` is the middle of the text. */
export const CENTRED = 'text-anchor="middle"';

/** `more` are other attributes of the text. */
export const write = (
  text: string,
  x: number,
  y: number,
  size: number,
  colour: string,
  face: keyof typeof faces = 'regular',
  more = '',
) =>
  `<text x="${x}" y="${y}" ${more} font-family="${faces[face]}" font-size="${size}" fill="${colour}">${text}</text>`;
