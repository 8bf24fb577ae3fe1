import { faceFiles } from './faceFiles';

/** Text never waits for its face: it stands in the browser's own letters until the file is there. */
export async function loadFaces(): Promise<void> {
  const faces = Object.entries(faceFiles);
  // As rules of the page: pictures of a view look there for its letters.
  const style = document.createElement('style');
  style.textContent = faces
    .map(([name, file]) => `@font-face{font-family:"${name}";src:url("${file}");font-display:swap}`)
    .join('');
  document.head.append(style);
  for (const [name] of faces) document.fonts.load(`16px "${name}"`).catch(() => undefined);
}
