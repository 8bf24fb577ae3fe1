import { faces } from './letters';

/** SVG elements and the size of the box that they are drawn in. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

export const drawn = (width: number, height: number, body: string): Drawing => ({ width, height, body });

/** An attribute for `write` that makes `x` the middle of the text. */
export const CENTRED = 'text-anchor="middle"';

/** `more` adds attributes to the `text` element. */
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
