import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { giveUp } from './settings.mjs';

/**
 * The scripts that are loaded until Home is visible: the landing page, the PIN screen, the tabs, and code that always
 * runs beside them.
 */
const START = ['Auth', 'EnterPIN', 'TabNavigator', 'Home', 'NoInternetBottomSheet', 'followUser'];

const FOLDER = '_expo/static/js/web/';
const nameOf = (path) => path.slice(FOLDER.length).replace(/-\w+\.js$/, '');
const kBGzipped = (text) => gzipSync(text).length / 1000;

/** Parses a bundle into its modules, with the ids of the modules that each one imports. */
function readModules(script) {
  return script
    .split(/^(?=__d\()/m)
    .filter((text) => text.startsWith('__d('))
    .map((text) => {
      const [, id, list] =
        /,(\d+),(\[[\d,null]*\]|\{[^{}]*(?:\{[^{}]*\})?\})\);\s*(?:__r\(\d+\);\s*)*$/.exec(text) ?? [];
      if (!id) giveUp(`The bundler writes its modules in a new way: ${text.slice(-200)}`);
      const { paths, ...needs } = JSON.parse(list);
      // Modules that are loaded by import() aren't needed at the start.
      const later = new Set([...text.matchAll(/\((\w+)\[(\d+)\],\1\.paths/g)].map(([, , index]) => index));
      const ids = Object.entries(needs).filter(([index]) => !later.has(index));
      return { id: Number(id), text, needs: ids.map(([, need]) => need) };
    });
}

/**
 * Splits the shared script of the web build in two. The bundler puts everything that several screens share into one
 * script, which the page would load before the first screen. After this, the app loads `__first`, which contains what
 * the first screens need, together with the first of them. `__rest` follows later, or with the first screen that needs
 * it. Returns the kB that a browser loads until Home shows the balance.
 */
export function splitSharedScript(folder) {
  const read = (path) => readFileSync(`${folder}/${path}`, 'utf8');
  const paths = readdirSync(`${folder}/${FOLDER}`).map((name) => FOLDER + name);
  const whole = paths.find((path) => nameOf(path) === '__common');
  const shared = new Map(readModules(read(whole)).map((module) => [module.id, module]));
  /** The modules of the shared script that the given modules import, directly or indirectly. */
  function importedBy(modules, found = new Set()) {
    for (const { needs } of modules) {
      const more = needs.map((id) => shared.get(id)).filter((module) => module && !found.has(module));
      for (const module of more) found.add(module);
      importedBy(more, found);
    }
    return found;
  }
  const page = read('index.html');
  const loaded = [...page.matchAll(/<script src="\/([^"]+)"/g)].map(([, path]) => path);
  const screens = paths
    .filter((path) => path.endsWith('.js') && !loaded.includes(path))
    .map((path) => ({ path, needs: importedBy(readModules(read(path))) }));
  const start = START.map(
    (name) => screens.find(({ path }) => nameOf(path) === name) ?? giveUp(`No script is called ${name}.`),
  );
  const early = new Set(start.flatMap(({ needs }) => [...needs]));

  const write = (name, modules) => {
    const text = modules.map((module) => module.text.trimEnd()).join('\n');
    const path = `${FOLDER}${name}-${createHash('md5').update(text).digest('hex')}.js`;
    writeFileSync(`${folder}/${path}`, text);
    return path;
  };
  const all = [...shared.values()];
  const first = write(
    '__first',
    all.filter((module) => early.has(module)),
  );
  const rest = write(
    '__rest',
    all.filter((module) => !early.has(module)),
  );
  rmSync(`${folder}/${whole}`);

  const needFirstOnly = screens.filter(({ needs }) => [...needs].every((module) => early.has(module)));
  const names = needFirstOnly.map(({ path }) => path.slice(FOLDER.length, -'.js'.length)).join(' ');
  const script = /<script src="([^"]*)_expo[^"]*\/__common-[^"]*" defer><\/script>/;
  if (!script.test(page)) giveUp('The page names no shared script.');
  const links = `<link id="shared-script" as="script" href="$1${first}" data-rest="$1${rest}" data-first-only="${names}">`;
  writeFileSync(`${folder}/index.html`, page.replace(script, links));

  const before = [...loaded.filter((path) => path !== whole), first, ...start.map(({ path }) => path)];
  return before.reduce((sum, path) => sum + kBGzipped(read(path)), 0);
}
