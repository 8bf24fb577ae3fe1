// Builds the release bundles for web, Android and iOS, prints their sizes, and fails if the web app is over its budget.
import { randomBytes } from 'node:crypto';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { giveUp, root, run } from './settings.mjs';
import { splitSharedScript } from './sharedScript.mjs';

/**
 * The script that a browser loads before the first screen, in kB with gzip. Screens are loaded later and don't count.
 */
const FIRST_LOAD_BUDGET = 290;
/** The same, up to the moment when Home shows the balance. That includes the PIN screen and the tabs. */
const HOME_BUDGET = 360;

/** Without these settings, parts of a released app fail: the README says which. */
const NEEDED_IN_RELEASES = [
  'EXPO_PUBLIC_ENVIRONMENT_TOKEN',
  'EXPO_PUBLIC_IP_URLS',
  'EXPO_PUBLIC_CONTENT_URL',
  'EXPO_PUBLIC_WEBSITE',
  'EXPO_PUBLIC_HELP_CENTER',
  'EXPO_PUBLIC_SUPPORT_EMAIL',
  'EXPO_PUBLIC_SUPPORT_PHONE',
  'EXPO_PUBLIC_VERIFICATION_EMAIL',
  'EXPO_PUBLIC_PROTECTION_PHONE',
  'EXPO_PUBLIC_CLASSIC_TAX_HOSTS',
  'EXPO_PUBLIC_SECURITY_PAGE',
  'EXPO_PUBLIC_REVIEW_ARTICLE',
  'EXPO_PUBLIC_INVITE_LINK',
  'EXPO_PUBLIC_COMMUNITY_PAGE',
  'EXPO_PUBLIC_FEEDBACK_EMAIL',
  'EXPO_PUBLIC_SURVEY_URL',
  'EXPO_PUBLIC_APP_STORE_LINK',
  'EXPO_PUBLIC_COVERAGE_DOCUMENT',
  'KIVO_VAULT_ID',
  'KIVO_VAULT_ENVIRONMENT',
];

const settings = { EXPO_PUBLIC_TEST_BUILD: '0' };
if (!process.env.EXPO_PUBLIC_STORAGE_KEY || !process.env.EXPO_PUBLIC_API_URL) {
  console.log(
    'No EXPO_PUBLIC_STORAGE_KEY and EXPO_PUBLIC_API_URL: these bundles are for measuring, not for release.',
  );
  settings.EXPO_PUBLIC_STORAGE_KEY = randomBytes(13).toString('hex');
  settings.EXPO_PUBLIC_API_URL = 'https://api.invalid';
}
const missing = NEEDED_IN_RELEASES.filter((name) => !process.env[name]);
if (missing.length) console.log(`A release also needs ${missing.join(', ')}: see the README.`);
await run('expo', ['export', '--platform', 'all', '--output-dir', 'dist/release'], { env: settings });

const folder = `${root}dist/release/`;
const beforeHome = Math.round(splitSharedScript(folder));
const kB = (bytes) => Math.round(bytes / 1000);
const gzipped = (path) => gzipSync(readFileSync(folder + path)).length;
const files = readdirSync(`${folder}_expo/static/js`, { recursive: true }).map(
  (name) => `_expo/static/js/${name}`,
);

const page = readFileSync(`${folder}index.html`, 'utf8');
const first = [...page.matchAll(/<script src="\/([^"]+)"/g)].map(([, path]) => path);
const scripts = files.filter((path) => path.startsWith('_expo/static/js/web/') && path.endsWith('.js'));
const firstLoad = kB(first.reduce((sum, path) => sum + gzipped(path), 0));

console.log(
  `web      ${firstLoad} kB gzipped at first load (budget ${FIRST_LOAD_BUDGET}), ${kB(scripts.reduce((sum, path) => sum + gzipped(path), 0))} kB in all`,
);
console.log(`         ${beforeHome} kB gzipped until Home shows its amount (budget ${HOME_BUDGET})`);
for (const platform of ['android', 'ios']) {
  const bundle = files.find(
    (path) => path.startsWith(`_expo/static/js/${platform}/`) && path.endsWith('.hbc'),
  );
  if (!bundle) giveUp(`There is no ${platform} bundle`);
  console.log(`${platform.padEnd(8)} ${kB(statSync(folder + bundle).size)} kB of bytecode`);
}
if (firstLoad > FIRST_LOAD_BUDGET)
  giveUp('The first load is over its budget: load what the first screen does not need with import().');
if (beforeHome > HOME_BUDGET)
  giveUp(
    'Home is over its budget: it, the tabs or the PIN need more than before. Load that with its first use.',
  );
