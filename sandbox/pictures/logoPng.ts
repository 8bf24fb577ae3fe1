import { logo } from './logos';

const drawn = new Map<string, Promise<string>>();

async function draw(name: string): Promise<string> {
  // Only few ask for pictures of dots, so the sandbox starts without what it takes to make them.
  const { Resvg } = await import('@resvg/resvg-js');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96" width="96" height="96">${logo(name)}</svg>`;
  return new Resvg(svg).render().asPng().toString('base64');
}

/** A logo as the bytes of a PNG in base64: banks send theirs along, in place of an address. */
export function logoPng(name: string): Promise<string> {
  const known = drawn.get(name) ?? draw(name);
  drawn.set(name, known);
  return known;
}
