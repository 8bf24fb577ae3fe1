// Holds the direction of imports: a folder of src never imports from one that stands below it in this list, and two
// domains never from each other.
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
  if (side !== 'src' || !ORDER.includes(folder)) return undefined;
  if (!ORDER.includes(otherFolder)) return undefined;
  if (ORDER.indexOf(otherFolder) > ORDER.indexOf(folder)) return `${folder} stands above ${otherFolder}`;
  if (folder === 'screens' && otherFolder === 'screens' && feature !== otherFeature) {
    return 'one feature never imports from another';
  }
  return undefined;
}

/** The domains that each domain imports from, with the first place where it does. */
const uses = new Map<string, Map<string, string>>();

function noteDomains(path: string, to: string) {
  const [domain, other] = [path, to].map((file) => /^\w+\/domains\/\w+/.exec(file)?.[0]);
  if (!domain || !other || domain === other) return;
  const others = uses.get(domain) ?? new Map<string, string>();
  if (!others.has(other)) others.set(other, path);
  uses.set(domain, others);
}

/** The way from one domain to another by their imports, if there is one. */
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
    noteDomains(path, to);
  }
}
for (const domain of uses.keys()) {
  const circle = wayBetween(domain, domain);
  if (circle) faults.push(`The domain "${domain}" imports itself by way of others: ${circle.join(', ')}`);
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
