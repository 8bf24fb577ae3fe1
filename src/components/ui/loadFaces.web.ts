import { faceFiles } from './faceFiles';

/** Text never waits for its face: it stands in the browser's own letters until the file is there. */
export async function loadFaces(): Promise<void> {
  for (const [name, file] of Object.entries(faceFiles)) {
    const face = new FontFace(name, `url(${file})`, { display: 'swap' });
    document.fonts.add(face);
    face.load().catch(() => undefined);
  }
}
