/** The bundler's function that loads the script of a screen. It loads each script only once. */
type Load = (path: string) => Promise<void>;

/** If no screen has been requested for this long, the connection counts as idle. */
const QUIET_MS = 3000;

/** The delays before the retries of a script. */
const PAUSES_MS = [0, 1000, 3000, 6000];

const scope = globalThis as unknown as Record<string, Load | string | undefined>;
const name = `${scope.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const loader = scope[name] as Load | undefined;
const link = document.getElementById('shared-script');
// Set here and not in the HTML, because it would slow down the download of the app's own script.
link?.setAttribute('rel', 'preload');

/** Makes the browser download a script that runs later. */
function preload(path: string) {
  const hint = document.createElement('link');
  Object.assign(hint, { rel: 'preload', as: 'script', href: path });
  document.head.append(hint);
}

// The code that screens share is in two scripts, which have to run before the screen's own script: otherwise a second
// request for that screen would find it half loaded, and it would stay broken. The first screens don't need the second
// script. It is loaded when the connection is idle, or with the first screen that needs it.
if (link && loader) {
  // A screen can't be shown without its script, so a short outage of the server must not break the app. The first retry
  // has no delay: after a failed preload, browsers report the script as failed once more, however long ago that was.
  const load = async (path: string, tries = 0): Promise<void> => {
    try {
      await loader(path);
    } catch (error) {
      const pause = PAUSES_MS[tries];
      if (pause === undefined || (tries > 0 && !navigator.onLine)) throw error;
      await new Promise((resolve) => setTimeout(resolve, pause));
      await load(path, tries + 1);
    }
  };
  const first = link.getAttribute('href')!;
  const { rest = '', firstOnly = '' } = link.dataset;
  const screensWithoutRest = new Set(firstOnly.split(' '));
  const loaded = new Set<string>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const loadShared = async (script: string) => {
    await load(script);
    loaded.add(script);
  };

  scope[name] = async (path: string) => {
    clearTimeout(timer);
    const needsOnlyFirst = screensWithoutRest.has(path.replace(/^.*\/|\.js$/g, ''));
    const missing = (needsOnlyFirst ? [first] : [first, rest]).filter((script) => !loaded.has(script));
    if (missing.length) for (const script of [...missing.slice(1), path]) preload(script);
    for (const script of missing) await loadShared(script);
    await load(path);
    clearTimeout(timer);
    if (!loaded.has(rest)) timer = setTimeout(() => loadShared(rest).catch(() => undefined), QUIET_MS);
  };
}
