/** A drawing and the box it was made for. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

export const drawn = (width: number, height: number, body: string): Drawing => ({ width, height, body });
