// Loads every module of both phones' release bundles with stand-ins for the native side: a kit that fails while it loads
// ends the app, whoever catches its import(). With Firebase's files in the project, and without.
import { randomBytes } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import { createContext, Script } from 'node:vm';
import { giveUp, root, run } from './settings.mjs';

const FIREBASE = /^NativeRNFB/;

/** Can be called, built, inherited from, read and counted with, as deep as anybody likes. */
function standIn() {
  const parts = new Map([
    [Symbol.toPrimitive, () => 1],
    [Symbol.iterator, () => [].values()],
    // Neither a promise nor a module with a default.
    ['then', undefined],
    ['__esModule', undefined],
  ]);
  return new Proxy(class {}, {
    get(own, name) {
      if (Object.hasOwn(own, name)) return own[name];
      if (!parts.has(name)) parts.set(name, /Async$/.test(String(name)) ? async () => standIn() : standIn());
      return parts.get(name);
    },
    apply: standIn,
  });
}

/** What would end the app: the faults of all modules, and of signing out and in. */
async function faultsOf(code, hasFirebase) {
  const native = (name) => (hasFirebase || !FIREBASE.test(name) ? standIn() : null);
  const quiet = () => undefined;
  const world = createContext({
    console: { log: quiet, info: quiet, warn: quiet, error: quiet, debug: quiet },
    setTimeout: quiet,
    clearTimeout: quiet,
    setInterval: quiet,
    clearInterval: quiet,
    setImmediate: quiet,
    queueMicrotask,
    performance,
    AbortController,
    TextEncoder,
    TextDecoder,
    requestAnimationFrame: quiet,
    RN$Bridgeless: true,
    RN$registerCallableModule: quiet,
    expo: standIn(),
    nativeFabricUIManager: standIn(),
    __turboModuleProxy: native,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => native(String(name)) }),
  });
  world.global = world;
  // The bundler keeps its list of modules to itself.
  new Script(code.replace('.__r=', '.modules=()=>[...r.keys()],e.__r=')).runInContext(world);
  let faults = [];
  // What a module throws while it loads comes here, and on a phone ends the app.
  world.ErrorUtils.reportFatalError = (error) => faults.push(String(error?.stack ?? error).slice(0, 500));
  // Its stand-in for old engines can't be loaded before somebody asks for it.
  void world.structuredClone;

  const ids = world.modules();
  const exported = ids.map((id) => world.__r(id));
  // Without its files the kit may fail, as long as nobody loads it.
  if (!hasFirebase) faults = faults.filter((fault) => !/NativeRNFB\w+ is not registered/.test(fault));
  const { deviceToken } = exported.find((module) => module?.deviceToken);
  const asked = [deviceToken.get(), deviceToken.forget()].map((answer) => answer.catch(quiet));
  // A stand-in may never answer; the kit is loaded long before that.
  await Promise.race([Promise.all(asked), setTimeout(500)]);
  return { count: ids.length, faults: [...new Set(faults)] };
}

const folder = `${root}dist/phones/`;
await run(
  'expo',
  ['export', '--platform', 'android', '--platform', 'ios', '--no-bytecode', '--output-dir', folder],
  {
    env: {
      EXPO_PUBLIC_STORAGE_KEY: randomBytes(13).toString('hex'),
      EXPO_PUBLIC_API_URL: 'https://api.invalid',
    },
  },
);
for (const platform of ['android', 'ios']) {
  const scripts = `${folder}_expo/static/js/${platform}/`;
  const code = readFileSync(scripts + readdirSync(scripts).find((name) => name.endsWith('.js')), 'utf8');
  for (const hasFirebase of [true, false]) {
    const { count, faults } = await faultsOf(code, hasFirebase);
    const build = `${platform.padEnd(8)}${hasFirebase ? 'with' : 'without'} Firebase`;
    if (faults.length) giveUp(`${build}: these end the app as it loads them\n\n${faults.join('\n\n')}`);
    console.log(`${build}: all ${count} modules load`);
  }
}
