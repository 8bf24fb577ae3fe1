import { readFile } from 'node:fs/promises';
import { extname, resolve, sep } from 'node:path';
import { gzipSync } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};

/**
 * A file of the built app. Addresses without a file extension are screens, so they return `index.html`. Files outside
 * the build's folder are never returned.
 */
export async function appFile(pathname: string) {
  if (!process.env.APP_DIR) return undefined;
  const folder = resolve(process.env.APP_DIR);
  const ending = extname(pathname);
  const path = resolve(folder, `.${ending ? decodeURIComponent(pathname) : '/index.html'}`);
  if (!path.startsWith(folder + sep)) return undefined;
  const body = await readFile(path).catch(() => undefined);
  return (
    body && {
      type: TYPES[ending || '.html'] ?? 'application/octet-stream',
      body: gzipSync(body),
      headers: {
        'Content-Encoding': 'gzip',
        'Cache-Control': /[0-9a-f]{32}/.test(path) ? 'max-age=31536000, immutable' : 'no-cache',
      },
    }
  );
}
