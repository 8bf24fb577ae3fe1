import { animation } from './animations';
import { icon, logo, scene } from './drawing';

/** An animation is JSON, a picture is its text. */
interface Picture {
  type: string;
  body: object | string;
}

const drawn = new Map<string, Picture>();

function draw(path: string): Picture | undefined {
  const file = decodeURIComponent(path.slice(path.lastIndexOf('/') + 1)).toLowerCase();
  // An upload's own ending, "_cnwner", says nothing about the picture.
  const name = file.replace(/\.[a-z0-9]+$/, '').replace(/_[a-z0-9]{6}$/, '');
  if (!name || /not-?there/.test(name)) return undefined;
  if (file.endsWith('.json')) return { type: 'application/json', body: animation(name) };
  const of = /\/(merchants|banks|insurers)\//.test(path)
    ? logo
    : /\/(icons|extras)\//.test(path)
      ? icon
      : scene;
  return { type: 'image/svg+xml', body: of(name) };
}

/**
 * The picture or animation under a path of the image CDN. The sandbox holds no pictures of its own:
 * it draws one for the name that is asked for.
 */
export function pictures(path: string): Picture | undefined {
  const known = drawn.get(path);
  if (known) return known;
  const picture = draw(path);
  if (picture) drawn.set(path, picture);
  return picture;
}
