// Holds the direction of imports: nothing in src or in the sandbox imports from what stands below it in its list, no
// two domains import from each other, and no files of the sandbox in a circle.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

const ORDER = [
  'config',
  'constants',
  'utils',
  'platform',
  'operations',
  'stores',
  'telemetry',
  'device',
  'api',
  'services',
  'identity',
  'push',
  'security',
  'hooks',
  'components',
  'domains',
  'screens',
  'navigation',
  'app',
];

/** The same for the sandbox; what stands in neither list is at the bottom and imports nothing of these. */
const SANDBOX_ORDER = ['money', 'people', 'world', 'context', 'domains', 'pages', 'api', 'main'];

const root = new URL('..', import.meta.url).pathname;
const sources = (folder: string) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name))
    .filter((path) => /\.tsx?$/.test(path));

/** What is wrong with one import, if anything. */
function fault(from: string, to: string): string | undefined {
  const [side, folder = '', feature] = from.split('/');
  const [otherSide, otherFolder = '', otherFeature] = to.split('/');
  if (!['src', 'sandbox'].includes(otherSide!)) return undefined;
  if (side !== otherSide) return 'src and sandbox share nothing but HTTP';
  const order = side === 'src' ? ORDER : SANDBOX_ORDER;
  const [place, otherPlace] = [folder, otherFolder].map((name) => order.indexOf(name.replace(/\.ts$/, '')));
  // Files beside the folders of src belong to none; in the sandbox they are the lowest.
  if (side === 'src' && (place === -1 || otherPlace === -1)) return undefined;
  if (otherPlace! > place!) return `${folder} stands above ${otherFolder}`;
  if (folder === 'screens' && otherFolder === 'screens' && feature !== otherFeature) {
    return 'one feature never imports from another';
  }
  return undefined;
}

/** What each domain, and each file of the sandbox, imports from, with the first place where it does. */
const uses = new Map<string, Map<string, string>>();

function noteUse(one: string | undefined, other: string | undefined, path: string) {
  if (!one || !other || one === other) return;
  const others = uses.get(one) ?? new Map<string, string>();
  if (!others.has(other)) others.set(other, path);
  uses.set(one, others);
}

const domainOf = (path: string) => /^\w+\/domains\/\w+/.exec(path)?.[0];

/** The way from one of them to another by their imports, if there is one. */
function wayBetween(from: string, to: string, seen = new Set<string>()): string[] | undefined {
  seen.add(from);
  for (const [next, path] of uses.get(from) ?? []) {
    const rest = next === to ? [] : seen.has(next) ? undefined : wayBetween(next, to, seen);
    if (rest) return [path, ...rest];
  }
  return undefined;
}

const faults: string[] = [];
for (const path of [...sources('src'), ...sources('sandbox')]) {
  const text = readFileSync(join(root, path), 'utf8');
  for (const [, target] of text.matchAll(/(?:from|import|require)\s*\(?\s*'(\.[^']*)'/g)) {
    const to = normalize(join(dirname(path), target!));
    const problem = fault(path, to);
    if (problem) faults.push(`${path}: '${target}': ${problem}`);
    noteUse(domainOf(path), domainOf(to), path);
    if (path.startsWith('sandbox/')) noteUse(path, `${to}.ts`, path);
  }
}
for (const one of uses.keys()) {
  const circle = wayBetween(one, one);
  if (circle) faults.push(`${one} imports itself by way of others: ${circle.join(', ')}`);
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
