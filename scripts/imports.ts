// Checks the imports of `src` and of the sandbox: folders only import from lower ones, domains don't import from each
// other in both directions, and files of the sandbox don't import each other in a circle. A file that is loaded by
// import() must not be imported statically anywhere: the bundler would then create no script for it, and import() would
// fail in browsers until another script had loaded the file.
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

/** The same for the sandbox. Files and folders that aren't listed are the lowest: they import from none of these. */
const SANDBOX_ORDER = ['money', 'people', 'world', 'context', 'domains', 'pages', 'api', 'main'];

const root = fileURLToPath(new URL('..', import.meta.url));
const sources = (folder: string) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .map((name) => join(folder, name))
    .filter((path) => /\.tsx?$/.test(path));

/** The rule that an import breaks, or `undefined`. */
function brokenRule(from: string, to: string): string | undefined {
  const [side, folder = '', feature] = from.split('/');
  const [otherSide, otherFolder = '', otherFeature] = to.split('/');
  if (!['src', 'sandbox'].includes(otherSide!)) return undefined;
  if (side !== otherSide) return 'src and sandbox must not import from each other';
  const order = side === 'src' ? ORDER : SANDBOX_ORDER;
  const [position, otherPosition] = [folder, otherFolder].map((name) =>
    order.indexOf(name.replace(/\.ts$/, '')),
  );
  // In `src`, files outside of the folders may import anything. In the sandbox they are the lowest.
  if (side === 'src' && (position === -1 || otherPosition === -1)) return undefined;
  if (otherPosition! > position!) return `${folder} must not import from ${otherFolder}`;
  if (folder === 'screens' && otherFolder === 'screens' && feature !== otherFeature) {
    return 'features must not import from each other';
  }
  return undefined;
}

/** For each domain, and each file of the sandbox: what it imports from, with the first file that does so. */
const importsOf = new Map<string, Map<string, string>>();

function addImport(one: string | undefined, other: string | undefined, path: string) {
  if (!one || !other || one === other) return;
  const others = importsOf.get(one) ?? new Map<string, string>();
  if (!others.has(other)) others.set(other, path);
  importsOf.set(one, others);
}

const domainOf = (path: string) => /^\w+\/domains\/\w+/.exec(path)?.[0];

/** The chain of imports that leads from one to the other, if there is one. */
function findChain(from: string, to: string, seen = new Set<string>()): string[] | undefined {
  seen.add(from);
  for (const [next, path] of importsOf.get(from) ?? []) {
    const rest = next === to ? [] : seen.has(next) ? undefined : findChain(next, to, seen);
    if (rest) return [path, ...rest];
  }
  return undefined;
}

const faults: string[] = [];
/** Files that are loaded by import(), and files that are imported statically with the file that does so. */
const lazy = new Set<string>();
const staticImports = new Map<string, string>();
for (const path of [...sources('src'), ...sources('sandbox')]) {
  const text = readFileSync(join(root, path), 'utf8');
  for (const [, target] of text.matchAll(/(?:from|import|require)\s*\(?\s*'(\.[^']*)'/g)) {
    const to = normalize(join(dirname(path), target!));
    const problem = brokenRule(path, to);
    if (problem) faults.push(`${path}: '${target}': ${problem}`);
    addImport(domainOf(path), domainOf(to), path);
    if (path.startsWith('sandbox/')) addImport(path, `${to}.ts`, path);
  }
  if (!path.startsWith('src/') || path.includes('.test.')) continue;
  const fileOf = (target: string) => normalize(join(dirname(path), target));
  for (const [, target] of text.matchAll(/\bimport\(\s*'(\.[^']*)'/g)) lazy.add(fileOf(target!));
  // Imports of types don't load the file.
  const types = /^(?:import|export) (?:type [^;]*?|\{(?:\s*type \w+(?: as \w+)?,?)+\s*\}) from '[^']*';/gm;
  const code = text.replace(types, '');
  for (const [, target] of code.matchAll(/(?:\bfrom|^import) '(\.[^']*)'/gm))
    staticImports.set(fileOf(target!), path);
}
for (const one of importsOf.keys()) {
  const circle = findChain(one, one);
  if (circle) faults.push(`Circular import of ${one}: ${circle.join(', ')}`);
}
for (const file of lazy) {
  const other = staticImports.get(file);
  if (other)
    faults.push(
      `${other} imports ${file}, which is also loaded by import(). Give that import() a new file that re-exports it`,
    );
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
