import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { giveUp } from './settings.mjs';

/** What a start fetches up to Home: the landing, the PIN, the tabs, and what always runs beside them. */
const START = ['Auth', 'EnterPIN', 'TabNavigator', 'Home', 'NoInternetBottomSheet', 'followDriver'];

const FOLDER = '_expo/static/js/web/';
const nameOf = (path) => path.slice(FOLDER.length).replace(/-\w+\.js$/, '');
const kBGzipped = (text) => gzipSync(text).length / 1000;

/** The modules of a script: the number of each, and those it can't run without. */
function readModules(script) {
  return script
    .split(/^(?=__d\()/m)
    .filter((text) => text.startsWith('__d('))
    .map((text) => {
      const [, id, list] =
        /,(\d+),(\[[\d,null]*\]|\{[^{}]*(?:\{[^{}]*\})?\})\);\s*(?:__r\(\d+\);\s*)*$/.exec(text) ?? [];
      if (!id) giveUp(`The bundler writes its modules in a new way: ${text.slice(-200)}`);
      const { paths, ...needs } = JSON.parse(list);
      // Those it loads by import() come when they are used.
      const later = new Set([...text.matchAll(/\((\w+)\[(\d+)\],\1\.paths/g)].map(([, , place]) => place));
      const ids = Object.entries(needs).filter(([place]) => !later.has(place));
      return { id: Number(id), text, needs: ids.map(([, need]) => need) };
    });
}

/**
 * The bundler puts what several screens share into one script, which grows with each of them, and has the page load it
 * first. Here it becomes two: what the first screens need, which the app fetches together with the first of them, and
 * the rest, which comes after them or with the first page that needs it. Gives the kB that a browser loads before Home
 * shows its amount.
 */
export function splitSharedScript(folder) {
  const read = (path) => readFileSync(`${folder}/${path}`, 'utf8');
  const paths = readdirSync(`${folder}/${FOLDER}`).map((name) => FOLDER + name);
  const whole = paths.find((path) => nameOf(path) === '__common');
  const shared = new Map(readModules(read(whole)).map((module) => [module.id, module]));
  /** What of the shared script these modules can't run without. */
  function reach(modules, found = new Set()) {
    for (const { needs } of modules) {
      const more = needs.map((id) => shared.get(id)).filter((module) => module && !found.has(module));
      for (const module of more) found.add(module);
      reach(more, found);
    }
    return found;
  }
  const page = read('index.html');
  const loaded = [...page.matchAll(/<script src="\/([^"]+)"/g)].map(([, path]) => path);
  const screens = paths
    .filter((path) => path.endsWith('.js') && !loaded.includes(path))
    .map((path) => ({ path, needs: reach(readModules(read(path))) }));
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

  const sparing = screens.filter(({ needs }) => [...needs].every((module) => early.has(module)));
  const names = sparing.map(({ path }) => path.slice(FOLDER.length, -'.js'.length)).join(' ');
  const script = /<script src="([^"]*)_expo[^"]*\/__common-[^"]*" defer><\/script>/;
  if (!script.test(page)) giveUp('The page names no shared script.');
  const links = `<link id="shared-script" as="script" href="$1${first}" data-rest="$1${rest}" data-sparing="${names}">`;
  writeFileSync(`${folder}/index.html`, page.replace(script, links));

  const before = [...loaded.filter((path) => path !== whole), first, ...start.map(({ path }) => path)];
  return before.reduce((sum, path) => sum + kBGzipped(read(path)), 0);
}
