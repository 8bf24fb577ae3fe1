// Runs the Android and iOS release bundles with mocks of the native side. An SDK that throws while it loads ends a
// release build of the app, even inside a caught import(). So the script loads every module, and starts the SDKs. Then
// it checks that a build without their native parts starts too, and doesn't load them.
import { randomBytes, randomUUID } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import { createContext, Script } from 'node:vm';
import { giveUp, root, run } from './settings.mjs';

/** The native modules that a build can lack, because it lacks a setting or because somebody has left out an SDK. */
const OPTIONAL = /^(NativeRNFB|RNSentry$|MixpanelReactNative$|(RN|PC)AppsFlyer$|KivoSupportChat$)/;

const DSN = 'https://0123456789abcdef0123456789abcdef@crashes.invalid/1';

/** Uses each SDK as the app does. `call` is what the native part has to receive then. */
const SDKS = [
  { name: 'crashReporter', use: (reporter) => reporter.start({ dsn: DSN }), call: 'RNSentry.initNativeSdk' },
  {
    name: 'ProductAnalyticsClient',
    use: (Client) => new Client('token', true).init(),
    call: 'MixpanelReactNative.initialize',
  },
  { name: 'attribution', use: ({ init }) => init('key'), call: 'RNAppsFlyer.initSdkWithPromise' },
  { name: 'appAnalytics', use: (log) => log.logScreenView({}), call: 'NativeRNFBTurboAnalytics.logEvent' },
  {
    name: 'crashCollection',
    use: ({ enable }) => enable(),
    call: 'NativeRNFBTurboCrashlytics.setCrashlyticsCollectionEnabled',
  },
  {
    name: 'supportChat',
    use: ({ initFreshChat }) => initFreshChat(randomUUID(), randomUUID()),
    call: 'KivoSupportChat.start',
  },
  { name: 'checkForUpdate', use: (check) => check(), call: 'expo.modules.ExpoUpdates.checkForUpdateAsync' },
];

/**
 * A mock of a native module: it can be called, constructed, extended, read and used as a number, and so can all its
 * properties. Adds the path of each call to `calls`.
 */
function standIn(path, calls) {
  const properties = new Map([
    [Symbol.toPrimitive, () => 1],
    [Symbol.iterator, () => [].values()],
    // Keeps the mock from being taken for a promise or a module with a default export.
    ['then', undefined],
    ['__esModule', undefined],
    // `expo-updates` parses it if it's there.
    ['manifestString', undefined],
  ]);
  return new Proxy(class {}, {
    get(target, name) {
      if (Object.hasOwn(target, name)) return target[name];
      const property = () => standIn(`${path}.${String(name)}`, calls);
      if (!properties.has(name))
        properties.set(name, /Async$/.test(String(name)) ? async () => property()() : property());
      return properties.get(name);
    },
    apply() {
      calls.add(path);
      return standIn(path, calls);
    },
  });
}

/** Returns the errors that would end the app, and how many modules were loaded. */
async function check(code, hasSdks) {
  const calls = new Set();
  const native = (name) => (hasSdks || !OPTIONAL.test(name) ? standIn(name, calls) : null);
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
    // Otherwise React Native replaces the promises with its own, which need the native side.
    HermesInternal: { hasPromise: () => true },
    RN$Bridgeless: true,
    RN$registerCallableModule: quiet,
    expo: standIn('expo', calls),
    nativeFabricUIManager: standIn('nativeFabricUIManager', calls),
    __turboModuleProxy: native,
    __nativeComponentRegistry__hasComponent: () => true,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => native(String(name)) }),
  });
  world.global = world;
  if (!hasSdks) world.expo.modules.ExpoUpdates = undefined;
  // The bundler's list of modules is private, so this patch exposes it.
  new Script(code.replace('.__r=', '.modules=()=>r,e.__r=')).runInContext(world);
  const faults = new Set();
  // React Native reports errors of loading modules here, and ends the app.
  world.ErrorUtils.reportFatalError = (error) => faults.add(String(error?.stack ?? error).slice(0, 500));
  // Installs this polyfill, which is loaded on first use. Its module would fail if the loop below loaded it first.
  void world.structuredClone;
  Object.defineProperty(world, 'requestIdleCallback', { value: queueMicrotask });

  const modules = world.modules();
  if (hasSdks) for (const id of modules.keys()) world.__r(id);
  const loaded = [...modules.values()].filter((module) => module.isInitialized);
  // The phones' own variant of a module comes before the one for browsers, which it imports.
  const exported = (name) =>
    loaded.find(({ publicModule }) => publicModule.exports?.[name]).publicModule.exports[name];
  const deviceToken = exported('deviceToken');
  const uses = [
    deviceToken.get(),
    deviceToken.forget(),
    ...SDKS.map(({ name, use }) => use(exported(name))),
  ].map((use) => use.catch(quiet));
  // Some mocks never respond. After 500 ms the SDKs are loaded in any case.
  await Promise.race([Promise.all(uses), setTimeout(500)]);
  for (const { name, call } of hasSdks ? SDKS : [])
    if (!calls.has(call)) faults.add(`${name}: its SDK doesn't start`);
  return { count: loaded.length, faults: [...faults] };
}

const folder = `${root}dist/phones/`;
await run(
  'expo',
  ['export', '--platform', 'android', '--platform', 'ios', '--no-bytecode', '--output-dir', folder],
  {
    env: {
      EXPO_PUBLIC_STORAGE_KEY: randomBytes(13).toString('hex'),
      EXPO_PUBLIC_API_URL: 'https://api.invalid',
      EXPO_PUBLIC_CRASH_REPORT_DSN: DSN,
    },
  },
);
for (const platform of ['android', 'ios']) {
  const scripts = `${folder}_expo/static/js/${platform}/`;
  const code = readFileSync(scripts + readdirSync(scripts).find((name) => name.endsWith('.js')), 'utf8');
  for (const hasSdks of [true, false]) {
    const { count, faults } = await check(code, hasSdks);
    const build = `${platform.padEnd(8)}${hasSdks ? 'with' : 'without'} optional SDKs`;
    if (faults.length) giveUp(`${build}: these end the app\n\n${faults.join('\n\n')}`);
    console.log(`${build}: ${count} modules load`);
  }
}
