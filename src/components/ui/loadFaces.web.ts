import { faceFiles } from './faceFiles';

/** Text is shown in a system font until its own font has loaded. */
export async function loadFaces(): Promise<void> {
  const faces = Object.entries(faceFiles);
  // The rules have to be in the document, because capturing a view as a picture reads its fonts from there.
  const style = document.createElement('style');
  style.textContent = faces
    .map(([name, file]) => `@font-face{font-family:"${name}";src:url("${file}");font-display:swap}`)
    .join('');
  document.head.append(style);
  for (const [name] of faces) document.fonts.load(`16px "${name}"`).catch(() => undefined);
}
