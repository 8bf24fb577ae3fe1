// Holds the direction of imports: nothing in src or in the sandbox imports from what stands below it in its list, no
// two domains import from each other, and no files of the sandbox in a circle. What comes by import() comes in no other
// way: in browsers it would have no file of its own, and fail when nothing had brought it yet.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';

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

const root = fileURLToPath(new URL('..', import.meta.url));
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
/** Files that come by import(), and those that are there from the start of whoever imports them. */
const lazy = new Set<string>();
const steady = new Map<string, string>();
for (const path of [...sources('src'), ...sources('sandbox')]) {
  const text = readFileSync(join(root, path), 'utf8');
  for (const [, target] of text.matchAll(/(?:from|import|require)\s*\(?\s*'(\.[^']*)'/g)) {
    const to = normalize(join(dirname(path), target!));
    const problem = fault(path, to);
    if (problem) faults.push(`${path}: '${target}': ${problem}`);
    noteUse(domainOf(path), domainOf(to), path);
    if (path.startsWith('sandbox/')) noteUse(path, `${to}.ts`, path);
  }
  if (!path.startsWith('src/') || path.includes('.test.')) continue;
  const fileOf = (target: string) => normalize(join(dirname(path), target));
  for (const [, target] of text.matchAll(/\bimport\(\s*'(\.[^']*)'/g)) lazy.add(fileOf(target!));
  // Types alone bring nothing along.
  const types = /^(?:import|export) (?:type [^;]*?|\{(?:\s*type \w+(?: as \w+)?,?)+\s*\}) from '[^']*';/gm;
  const code = text.replace(types, '');
  for (const [, target] of code.matchAll(/(?:\bfrom|^import) '(\.[^']*)'/gm))
    steady.set(fileOf(target!), path);
}
for (const one of uses.keys()) {
  const circle = wayBetween(one, one);
  if (circle) faults.push(`${one} imports itself by way of others: ${circle.join(', ')}`);
}
for (const file of lazy) {
  const other = steady.get(file);
  if (other) faults.push(`${other}: ${file} comes by import() elsewhere: give that a file that passes it on`);
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
