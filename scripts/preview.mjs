// Builds the web app as a test build and serves it together with the sandbox on one port. With `--build` it only
// builds.
import { needPort, root, run, start, testSettings } from './settings.mjs';
import { splitSharedScript } from './sharedScript.mjs';

const port = process.env.PORT ?? '8080';
const isBuildOnly = process.argv.includes('--build');
if (!isBuildOnly) await needPort(Number(port));

await run('expo', ['export', '--platform', 'web', '--output-dir', 'dist/preview'], {
  env: { ...testSettings, EXPO_PUBLIC_TEST_BUILD: '1' },
});
splitSharedScript(`${root}dist/preview`);
if (!isBuildOnly) start('tsx', ['sandbox/main.ts'], { env: { PORT: port, APP_DIR: 'dist/preview' } });
