import { logo } from './logos';
import { toPng } from './png';

const drawn = new Map<string, Promise<string>>();

const draw = (name: string) =>
  toPng(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="96" height="96">${logo(name)}</svg>`,
  );

/** A logo as the bytes of a PNG in base64: banks send theirs along, in place of an address. */
export function logoPng(name: string): Promise<string> {
  const known = drawn.get(name) ?? draw(name);
  drawn.set(name, known);
  return known;
}
