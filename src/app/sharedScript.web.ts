/** The bundler's own loader of screens. It fetches nothing twice. */
type Load = (path: string) => Promise<void>;

/** How long no screen has to come until the line counts as free. */
const QUIET_MS = 3000;

/** How long after each failure a script is asked for again, while there is a connection. */
const PAUSES_MS = [0, 1000, 3000, 6000];

const scope = globalThis as unknown as Record<string, Load | string | undefined>;
const name = `${scope.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const loader = scope[name] as Load | undefined;
const link = document.getElementById('shared-script');
// Not before the app's own script is here, which would then take longer to come.
link?.setAttribute('rel', 'preload');

/** Lets the browser fetch a script that runs later. */
function fetchEarly(path: string) {
  const hint = document.createElement('link');
  Object.assign(hint, { rel: 'preload', as: 'script', href: path });
  document.head.append(hint);
}

// What the screens share comes with the first of them, and runs before it: a second call for that screen would
// otherwise find it half there, and it would stay broken. The first screens spare the rest of it, which comes when the
// line is free, or with the first screen that needs it.
if (link && loader) {
  // A browser gives a script that it couldn't fetch early as failed once more, however long ago that was. And a server
  // that is away for a moment must not end the app: without its script no screen can be drawn.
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
  const { rest = '', sparing = '' } = link.dataset;
  const spares = new Set(sparing.split(' '));
  const here = new Set<string>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const bring = async (script: string) => {
    await load(script);
    here.add(script);
  };

  scope[name] = async (path: string) => {
    clearTimeout(timer);
    const isSparing = spares.has(path.replace(/^.*\/|\.js$/g, ''));
    const missing = (isSparing ? [first] : [first, rest]).filter((script) => !here.has(script));
    if (missing.length) for (const script of [...missing.slice(1), path]) fetchEarly(script);
    for (const script of missing) await bring(script);
    await load(path);
    clearTimeout(timer);
    if (!here.has(rest)) timer = setTimeout(() => bring(rest).catch(() => undefined), QUIET_MS);
  };
}
