/** The bundler's own loader of screens. */
type Load = (path: string) => Promise<void>;

const scope = globalThis as unknown as Record<string, Load | string | undefined>;
const name = `${scope.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const load = scope[name] as Load | undefined;
const link = document.getElementById('shared-script');
const shared = link?.getAttribute('href');
// Not before the app's own script is here, which would then take longer to come.
link?.setAttribute('rel', 'preload');

/** Lets the browser fetch a script that runs later. */
function fetchEarly(path: string) {
  const hint = document.createElement('link');
  Object.assign(hint, { rel: 'preload', as: 'script', href: path });
  document.head.append(hint);
}

// What the screens share comes with the first of them, and runs before it: a second call for that screen would
// otherwise find it half there, and it would stay broken. The loader fetches nothing twice.
if (shared && load) {
  let isHere = false;
  scope[name] = async (path: string) => {
    if (!isHere) fetchEarly(path);
    await load(shared);
    isHere = true;
    await load(path);
  };
}
