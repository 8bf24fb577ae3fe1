/** @jest-environment node */
import { execFileSync } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pinnedHosts } from './pinnedHosts';

const key = (letter: string) => `${letter.repeat(43)}=`;
const keys = [key('A'), key('B')];
const settings = {
  KIVO_PINS_ROOT: `kivo.example ${keys.join(' ')}`,
  KIVO_PINS_VAULT: `vault.kivo.example ${keys[1]}`,
};

const root = join(__dirname, '..');
const folders: string[] = [];

/** Writes the phones' projects anew, and tells what a file of theirs says. */
function projects(env: Record<string, string>, ...options: string[]) {
  const folder = mkdtempSync(join(tmpdir(), 'kivo-phones-'));
  folders.push(folder);
  for (const name of ['app.config.ts', 'package.json', 'plugins', 'src', 'node_modules']) {
    symlinkSync(join(root, name), join(folder, name));
  }
  execFileSync(join(root, 'node_modules/.bin/expo'), ['prebuild', '--no-install', ...options], {
    cwd: folder,
    env: { ...process.env, ...env, EXPO_OFFLINE: '1', CI: '1' },
    stdio: 'pipe',
  });
  return {
    read: (path: string) => readFileSync(join(folder, path), 'utf8'),
    has: (path: string) => existsSync(join(folder, path)),
  };
}

let { read, has } = {} as ReturnType<typeof projects>;
beforeAll(() => {
  ({ read, has } = projects({ ...settings, KIVO_BUILD_NUMBER: '12' }));
}, 60_000);
afterAll(() => {
  for (const folder of folders) rmSync(folder, { recursive: true, force: true });
});

test('a build for the stores has its number and the push messages of released apps', () => {
  const entitlement = (mode: string) => new RegExp(`aps-environment</key>\\s*<string>${mode}<`);
  expect(read('ios/Kivo/Info.plist')).toMatch(/CFBundleVersion<\/key>\s*<string>12</);
  expect(read('android/app/build.gradle')).toMatch(/versionCode 12\b/);
  expect(read('ios/Kivo/Kivo.entitlements')).toMatch(entitlement('production'));
  const development = projects({ KIVO_BUILD_NUMBER: '' }, '--platform', 'ios');
  expect(development.read('ios/Kivo/Kivo.entitlements')).toMatch(entitlement('development'));
  // The newest tools build apps that end at once without it.
  expect(development.read('ios/Kivo/Info.plist')).toContain('UIApplicationSceneManifest');
}, 60_000);

test('the iOS project carries the pinned keys, the links and the permission texts', () => {
  const plist = read('ios/Kivo/Info.plist').replace(/>\s+</g, '><');
  const pinned = keys.map((hash) => `<dict><key>SPKI-SHA256-BASE64</key><string>${hash}</string></dict>`);
  expect(plist).toContain(
    `<key>kivo.example</key><dict><key>NSIncludesSubdomains</key><true/><key>NSPinnedLeafIdentities</key><array>${pinned.join('')}</array></dict>`,
  );
  expect(plist).toContain('<key>vault.kivo.example</key>');
  expect(plist).toContain('<key>CFBundleURLSchemes</key><array><string>kivo</string><string>varn</string>');
  // The system ends an app that asks for one of these without a text, and a text for another one promises what nobody
  // does. For the photos it is the store that wants one, as kits could ask for all of them.
  const texts = [...plist.matchAll(/<key>NS(\w+)UsageDescription<\/key><string>([^<]*)</g)];
  const places = ['LocationAlways', 'LocationAlwaysAndWhenInUse', 'LocationWhenInUse'];
  expect(texts.map(([, asked]) => asked).sort()).toEqual(
    [
      ...['Camera', 'Contacts', 'FaceID', ...places, 'Motion'],
      ...['PhotoLibrary', 'PhotoLibraryAdd', 'UserTracking'],
    ].sort(),
  );
  for (const [, asked, text] of texts)
    expect([asked, text]).toEqual([asked, expect.stringContaining('Kivo')]);
  expect(plist).toMatch(/LSApplicationQueriesSchemes<\/key><array>.*<string>linkedin<\/string>/);
  expect(read('ios/Kivo/Kivo.entitlements')).toContain('applinks:go.kivo.example');
});

test('the Android project carries the pinned keys and the links', () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  expect(manifest).toContain('android:networkSecurityConfig="@xml/network_security_config"');
  for (const scheme of ['kivo', 'varn']) expect(manifest).toContain(`<data android:scheme="${scheme}"/>`);
  expect(manifest).toContain('<data android:scheme="https" android:host="go.kivo.example"/>');
  expect(manifest).toContain('<package android:name="com.linkedin.android"/>');
  // Pages know the size that the screen had at the start.
  expect(manifest).toMatch(/<activity android:name=".MainActivity"[^>]* android:resizeableActivity="false"/);
  expect(manifest).toMatch(/<property [^>]*RESTRICTED_RESIZABILITY" android:value="true"/);
  const permissions = [...manifest.matchAll(/<uses-permission android:name="([\w.]+)"([^>]*)>/g)];
  const isAsked = ([, , rest]: string[]) => !rest!.includes('remove');
  const named = permissions.filter(isAsked).map(([, name]) => name!.replace('android.permission.', ''));
  expect(named.sort()).toEqual(
    [
      // People are asked for these. One that isn't named would be refused at once.
      ...['ACCESS_BACKGROUND_LOCATION', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION', 'READ_CONTACTS'],
      ...['ACTIVITY_RECOGNITION', 'com.google.android.gms.permission.ACTIVITY_RECOGNITION'],
      ...['CAMERA', 'POST_NOTIFICATIONS'],
      // Up to Android 9 the camera wants to store its picture.
      'WRITE_EXTERNAL_STORAGE',
      // Nobody is asked for the others.
      ...['INTERNET', 'USE_BIOMETRIC', 'USE_FINGERPRINT', 'VIBRATE'],
    ].sort(),
  );
  // Only a removal that is written down keeps out what a kit's own manifest brings.
  expect(permissions.filter((one) => !isAsked(one)).map(([, name]) => name)).toEqual(
    expect.arrayContaining([
      'android.permission.READ_EXTERNAL_STORAGE',
      'com.google.android.gms.permission.AD_ID',
    ]),
  );
  // Notifications name the first two; without them they would come with the phone's sound and a grey square. Without
  // the third the project doesn't build.
  const resources = [
    'raw/appear.wav',
    'drawable-xhdpi/notification_icon.png',
    'drawable-xhdpi/splashscreen_logo.png',
  ];
  for (const resource of resources) {
    expect(has(`android/app/src/main/res/${resource}`)).toBe(true);
  }
  expect(read('android/app/src/main/res/values/styles.xml')).toMatch(/enforceNavigationBarContrast.*>false</);

  const security = (variant: string) =>
    read(`android/app/src/${variant}/res/xml/network_security_config.xml`);
  expect(security('main').match(/<domain includeSubdomains="true">[^<]+/g)).toHaveLength(2);
  for (const hash of keys) expect(security('main')).toContain(`<pin digest="SHA-256">${hash}</pin>`);
  expect(security('main')).toContain('cleartextTrafficPermitted="false"');
  expect(security('debug')).toContain('cleartextTrafficPermitted="true"');
});

test('a misspelt pin ends the build instead of shutting everybody out', () => {
  expect(() => pinnedHosts({ KIVO_PINS_ROOT: `kivo.example ${keys[0]!.slice(1)}` })).toThrow(
    'KIVO_PINS_ROOT',
  );
  expect(() => pinnedHosts({ KIVO_PINS_CONTENT: 'kivo.example' })).toThrow('KIVO_PINS_CONTENT');
  expect(pinnedHosts({})).toEqual([]);
});
