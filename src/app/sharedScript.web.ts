/** The bundler's own loader of screens. */
type Load = (path: string) => Promise<void>;

const scope = globalThis as unknown as Record<string, Load | string | undefined>;
const name = `${scope.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`;
const load = scope[name] as Load | undefined;
const link = document.getElementById('shared-script');
const shared = link?.getAttribute('href');
// Not before the app's own script is here, which would then take longer to come.
link?.setAttribute('rel', 'preload');

// What the screens share comes with the first of them. The loader fetches nothing twice.
if (shared && load) {
  scope[name] = async (path: string) => {
    await Promise.all([load(shared), load(path)]);
  };
}
