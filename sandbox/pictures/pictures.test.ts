import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { testSandbox } from '../../test/sandbox';

// Every picture and animation that the app requests, without the part of the address up to "/upload/".
const paths = readFileSync(join(__dirname, 'paths.txt'), 'utf8').trim().split('\n');

const sandbox = testSandbox();

/** The tests read PNG files as text, which keeps only bytes below 128. Sizes in these tests are smaller than that. */
const sizeOf = (picture: string) =>
  picture.slice(1, 4) === 'PNG'
    ? [picture.charCodeAt(19), picture.charCodeAt(23)]
    : /^<svg [^>]*width="([\d.]+)" height="([\d.]+)"/.exec(picture)?.slice(1).map(Number);

/** "kivo-app/icons/cashBackIcon.png" becomes "cash" and "back". */
const wordsOf = (path: string) =>
  path
    .slice(path.lastIndexOf('/') + 1)
    .replace(/\.\w+$/, '')
    .replace(/([a-z])([A-Z])/g, '$1 $2')
    .toLowerCase()
    .split(/[^a-z]+/)
    .filter((word) => word.length > 2 && !['icon', 'kivo'].includes(word));

const sharesWord = (one: string, other: string) => wordsOf(one).some((word) => wordsOf(other).includes(word));

test('every picture has the requested size, is small to load, and differs from unrelated ones', async () => {
  const seen = new Map<string, string[]>();
  for (const path of paths.filter((one) => !one.endsWith('.json'))) {
    const picture: string = await sandbox.get(`/image/upload/h_96,w_96/v1664474594/${path}`);
    expect([path, sizeOf(picture)]).toEqual([path, [96, 96]]);
    // Lists show many icons at once.
    const most = path.includes('/icons/') ? 8000 : 40_000;
    expect([path, picture.length < most]).toEqual([path, true]);
    // Phones ignore filters, so a shadow or a blur would be missing there.
    expect([path, picture.includes('<filter')]).toEqual([path, false]);
    seen.set(picture, [...(seen.get(picture) ?? []), path]);
  }
  const unrelated = [...seen.values()].flatMap((sharing) =>
    sharing.slice(1).filter((path) => !sharing.some((other) => other !== path && sharesWord(path, other))),
  );
  expect(unrelated.length).toBeLessThan(paths.length / 12);
});

test('every animation can be played', async () => {
  for (const path of paths.filter((one) => one.endsWith('.json'))) {
    const { w, h, op, layers } = await sandbox.get(`/raw/upload/${path}`);
    expect([path, w > 0 && h > 0 && op > 0 && layers.length > 0]).toEqual([path, true]);
  }
});

test('an address can set one side or a colour, and unknown names are not found', async () => {
  expect(sizeOf(await sandbox.get('/image/upload/w_450/kivo-app/images/waitlist.png'))).toEqual([450, 270]);
  const amber: string = await sandbox.get('/image/upload/e_colorize,co_rgb:F59E0B/kivo-app/icons/boost.png');
  expect(new Set(amber.match(/#\w+/g))).toEqual(new Set(['#F59E0B']));
  for (const path of ['kivo-app/icons/qwxyz.png', 'kivo-app/images/not-there.png', 'qwxyz', ''])
    expect(await sandbox.get(`/image/upload/${path}`)).toBe('Nothing here');
  expect(await sandbox.get('/raw/upload/kivo-app/lotties/qwxyz.json')).toBe('Nothing here');
});

test('cards of the feed and their pages show scenes, not enlarged icons', async () => {
  const { read, send } = await sandbox.signIn('odette');
  const cards: { secondaryCardId: string }[] = await read(
    'query q($input: GetPrimaryCardInput) { getPrimaryCards(input: $input) }',
    { limit: 100 },
  );
  const page = 'query q($input: GetSecondaryCardInput) { getSecondaryCard(input: $input) }';
  const pages = await Promise.all(cards.map(({ secondaryCardId }) => send(page, { secondaryCardId })));
  const names = [
    ...JSON.stringify([cards, pages]).matchAll(
      /"(?:hero|externalHero|featured)Image":"(?:[^"]*\/)?([\w-]+)/g,
    ),
  ].map(([, name]) => name);
  // "insights" is the app's own picture for cards that have none.
  for (const name of new Set([...names, 'insights'])) {
    const [width = 0] = sizeOf(await sandbox.get(`/image/upload/kivo-app/images/${name}.png`)) ?? [];
    expect([name, width >= 600]).toEqual([name, true]);
  }
});
