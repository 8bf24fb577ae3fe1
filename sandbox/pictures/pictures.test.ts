import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { testSandbox } from '../../test/sandbox';

// Every picture and animation that the app asks for, as it stands behind "/upload/".
const paths = readFileSync(join(__dirname, 'paths.txt'), 'utf8').trim().split('\n');

const sandbox = testSandbox();

/** Sizes below 128 survive reading the bytes of a PNG as text. */
const sizeOf = (picture: string) =>
  picture.slice(1, 4) === 'PNG'
    ? [picture.charCodeAt(19), picture.charCodeAt(23)]
    : /^<svg [^>]*width="([\d.]+)" height="([\d.]+)"/.exec(picture)?.slice(1).map(Number);

/** The telling words of a name: "kivo-app/icons/cashBackIcon.png" speaks of cash and back. */
const wordsOf = (path: string) =>
  path
    .slice(path.lastIndexOf('/') + 1)
    .replace(/\.\w+$/, '')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter((word) => word.length > 2 && !['icon', 'kivo'].includes(word));

const isKin = (one: string, other: string) => wordsOf(one).some((word) => wordsOf(other).includes(word));

test('every picture the app names comes in the size asked for, small to fetch, and says something of its own', async () => {
  const seen = new Map<string, string[]>();
  for (const path of paths.filter((one) => !one.endsWith('.json'))) {
    const picture: string = await sandbox.get(`/image/upload/h_96,w_96/v1664474594/${path}`);
    expect([path, sizeOf(picture)]).toEqual([path, [96, 96]]);
    // What is written in a picture comes as outlines.
    const most = /tax|peoplesay|better|consent|spread/i.test(path) ? 40_000 : 8000;
    expect([path, picture.length < most]).toEqual([path, true]);
    seen.set(picture, [...(seen.get(picture) ?? []), path]);
  }
  const strangers = [...seen.values()].flatMap((sharing) =>
    sharing.slice(1).filter((path) => !sharing.some((other) => other !== path && isKin(path, other))),
  );
  expect(strangers.length).toBeLessThan(paths.length / 12);
});

test('every animation the app names is one that a player can play', async () => {
  for (const path of paths.filter((one) => one.endsWith('.json'))) {
    const { w, h, op, layers } = await sandbox.get(`/raw/upload/${path}`);
    expect([path, w > 0 && h > 0 && op > 0 && layers.length > 0]).toEqual([path, true]);
  }
});

test('an address may give one side or a colour, and what nobody names is not there', async () => {
  expect(sizeOf(await sandbox.get('/image/upload/w_450/kivo-app/images/waitlist.png'))).toEqual([450, 270]);
  expect(await sandbox.get('/image/upload/e_colorize,co_rgb:F59E0B/kivo-app/icons/boost.png')).toContain(
    'flood-color="#F59E0B"',
  );
  for (const path of ['kivo-app/icons/qwxyz.png', 'kivo-app/images/not-there.png', 'qwxyz', ''])
    expect(await sandbox.get(`/image/upload/${path}`)).toBe('Nothing here');
  expect(await sandbox.get('/raw/upload/kivo-app/lotties/qwxyz.json')).toBe('Nothing here');
});
