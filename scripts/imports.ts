// Holds the direction of imports: a folder of src never imports from one that stands below it in this list.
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
  'flows',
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

const faults: string[] = [];
for (const path of [...sources('src'), ...sources('sandbox')]) {
  const text = readFileSync(join(root, path), 'utf8');
  for (const [, target] of text.matchAll(/(?:from|import|require)\s*\(?\s*'(\.[^']*)'/g)) {
    const problem = fault(path, normalize(join(dirname(path), target!)));
    if (problem) faults.push(`${path}: '${target}': ${problem}`);
  }
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
