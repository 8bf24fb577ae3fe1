/** A drawing and the box it was made for. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

export const drawn = (width: number, height: number, body: string): Drawing => ({ width, height, body });

export const write = (text: string, x: number, y: number, size: number, colour: string, weight = 400) =>
  `<text x="${x}" y="${y}" font-family="Helvetica,Arial,sans-serif" font-size="${size}" font-weight="${weight}" fill="${colour}">${text}</text>`;
