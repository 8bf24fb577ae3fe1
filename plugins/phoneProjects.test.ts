/** @jest-environment node */
import { execFileSync } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { overTheAirUpdates } from './overTheAirUpdates';
import { pinnedHosts } from './pinnedHosts';
import { supportChatDomain } from './supportChatDomain';
import { vaultSettings } from './vaultSettings';

const root = join(__dirname, '..');
const key = (letter: string) => `${letter.repeat(43)}=`;
const keys = [key('A'), key('B')];
const settings = {
  KIVO_PINS_ROOT: `kivo.example ${keys.join(' ')}`,
  KIVO_PINS_VAULT: `vault.kivo.example ${keys[1]}`,
  KIVO_BUILD_NUMBER: '12',
  EXPO_PUBLIC_LINK_SHORT_HOST: 'go.kivo.test',
  EXPO_PUBLIC_LINK_DEVELOPMENT_HOST: 'dev.kivo.test',
  KIVO_VAULT_ID: 'tnt1',
  KIVO_VAULT_ENVIRONMENT: 'live-eu-1',
  KIVO_SUPPORT_CHAT_DOMAIN: 'msdk.us2.freshchat.com',
  KIVO_ANDROID_MAPS_KEY: 'maps',
  KIVO_UPDATE_URL: 'https://updates.kivo.example/manifest',
  KIVO_UPDATE_CERTIFICATE: join(root, '.gitignore'),
  SENTRY_AUTH_TOKEN: 'token',
  SENTRY_ORG: 'kivo',
  SENTRY_PROJECT: 'app',
};

// The shell may contain the settings of a real release.
for (const name of Object.keys(process.env))
  if (/^(KIVO|EXPO_PUBLIC|SENTRY)_/.test(name)) delete process.env[name];

const folders: string[] = [];

/** Generates the native projects, and returns a function that reads one of their files. */
function projects(env: Record<string, string>) {
  const folder = mkdtempSync(join(tmpdir(), 'kivo-phones-'));
  folders.push(folder);
  for (const name of ['package.json', 'src', 'native', 'node_modules']) {
    symlinkSync(join(root, name), join(folder, name));
  }
  // Behind a link, these would look for the generated projects in this repository.
  for (const name of ['app.config.ts', 'react-native.config.js', 'plugins']) {
    cpSync(join(root, name), join(folder, name), { recursive: true });
  }
  execFileSync(join(root, 'node_modules/.bin/expo'), ['prebuild', '--no-install'], {
    cwd: folder,
    env: { ...process.env, ...env, EXPO_OFFLINE: '1', CI: '1' },
    stdio: 'pipe',
  });
  return {
    read: (path: string) => readFileSync(join(folder, path), 'utf8'),
    has: (path: string) => existsSync(join(folder, path)),
    /** What a build with these settings reads: the packages to link, and the configuration for the app. */
    build(platform: string, env: Record<string, string>) {
      const options = { cwd: folder, env: { ...process.env, ...env }, encoding: 'utf8' } as const;
      const linking = ['react-native-config', '--json', '--platform', platform];
      const list = execFileSync(join(root, 'node_modules/.bin/expo-modules-autolinking'), linking, options);
      const scripts = join(root, 'node_modules/expo-constants/scripts');
      execFileSync('node', [join(scripts, 'getAppConfig.js'), folder, join(folder, 'android')], options);
      const { extra } = JSON.parse(readFileSync(join(folder, 'android/app.config'), 'utf8'));
      return {
        linked: Object.keys(JSON.parse(list).dependencies)
          .filter((name) => /firebase|kivo/.test(name))
          .map((name) => name.split('/').at(-1)),
        hasMaps: extra.hasMaps,
        isPlayLender: extra.isPlayLender,
      };
    },
  };
}

/** Firebase's configuration files. Their contents don't matter here. */
const firebase = () => ({
  KIVO_GOOGLE_SERVICES: join(root, 'package.json'),
  KIVO_GOOGLE_SERVICES_IOS: join(folders[0]!, 'ios/Kivo/Info.plist'),
});

/** The projects of a release. All tests share them and those of `development`, because each run takes seconds. */
let { read, has, build } = {} as ReturnType<typeof projects>;
let development: ReturnType<typeof projects>;
// No time limit applies here, because both calls are synchronous.
beforeAll(() => {
  // Only Android can do without Firebase's other file.
  development = projects({ KIVO_GOOGLE_SERVICES: join(root, 'package.json'), KIVO_PLAY_LENDER: '1' });
  ({ read, has, build } = projects({ ...settings, ...firebase() }));
});
afterAll(() => {
  for (const folder of folders) rmSync(folder, { recursive: true, force: true });
});

test('a build for the stores has a build number and the push environment of released apps', () => {
  const entitlement = (mode: string) => new RegExp(`aps-environment</key>\\s*<string>${mode}<`);
  expect(read('ios/Kivo/Info.plist')).toMatch(/CFBundleVersion<\/key>\s*<string>12</);
  expect(read('android/app/build.gradle')).toMatch(/versionCode 12\b/);
  expect(read('ios/Kivo/Kivo.entitlements')).toMatch(entitlement('production'));
  expect(development.read('ios/Kivo/Kivo.entitlements')).toMatch(entitlement('development'));
  // iOS ends apps that were built with Xcode 27 or later and lack this setting.
  expect(development.read('ios/Kivo/Info.plist')).toContain('UIApplicationSceneManifest');
});

test('on Android a build for the stores only lists hosts that exist, or no web link would open the app', () => {
  const filters = ({ read }: Pick<typeof development, 'read'>) =>
    read('android/app/src/main/AndroidManifest.xml')
      .split('<intent-filter')
      .filter((filter) => filter.includes('autoVerify'))
      .map((filter) => [...filter.matchAll(/android:host="([^"]+)"/g)].map(([, host]) => host));
  expect(filters({ read })).toEqual([['go.kivo.test']]);
  expect(filters(development)).toContainEqual(['app.kivo.example', 'dev.kivo.example']);
});

test('without pinned keys, only debug builds for Android can use plain HTTP, from which they load their code', () => {
  // The vault's SDK has a file of the same name, which applies to debug builds too unless the app has its own.
  expect(development.read('android/app/src/main/AndroidManifest.xml')).toContain(
    'android:networkSecurityConfig="@xml/network_security_config"',
  );
  for (const [variant, isPermitted] of Object.entries({ main: false, debug: true, debugOptimized: true })) {
    const file = development.read(`android/app/src/${variant}/res/xml/network_security_config.xml`);
    expect(file).toContain(`cleartextTrafficPermitted="${isPermitted}"`);
  }
});

test('only builds with a token for it send their source maps to the crash reporting service', () => {
  expect(development.read('android/app/build.gradle')).not.toContain('sentry');
  expect(read('android/app/build.gradle')).toContain('sentry.gradle');
  expect(read('ios/Kivo.xcodeproj/project.pbxproj')).toContain('sentry-xcode.sh');
  // The token is only read from the environment.
  expect(read('ios/sentry.properties')).toMatch(/org=kivo\n.*project=app\n(?!.*auth)/);
});

test('the iOS project contains the pinned keys, the links and the permission texts', () => {
  const plist = read('ios/Kivo/Info.plist').replace(/>\s+</g, '><');
  const pinned = keys.map((hash) => `<dict><key>SPKI-SHA256-BASE64</key><string>${hash}</string></dict>`);
  expect(plist).toContain(
    `<key>kivo.example</key><dict><key>NSIncludesSubdomains</key><true/><key>NSPinnedLeafIdentities</key><array>${pinned.join('')}</array></dict>`,
  );
  expect(plist).toContain('<key>vault.kivo.example</key>');
  expect(plist).toContain('<key>CFBundleURLSchemes</key><array><string>kivo</string><string>varn</string>');
  // iOS ends an app that requests one of these permissions without a text, and texts for unused permissions mislead
  // users. The photo text is needed even in builds without the support chat, which requests that permission: the App
  // Store requires it, because other SDKs could ask for all photos too.
  const texts = [...plist.matchAll(/<key>NS(\w+)UsageDescription<\/key><string>([^<]*)</g)];
  const places = ['LocationAlways', 'LocationAlwaysAndWhenInUse', 'LocationWhenInUse'];
  expect(texts.map(([, permission]) => permission).sort()).toEqual(
    [
      ...['Camera', 'Contacts', 'FaceID', ...places, 'Motion'],
      ...['Microphone', 'PhotoLibrary', 'PhotoLibraryAdd', 'UserTracking'],
    ].sort(),
  );
  for (const [, permission, text] of texts)
    expect([permission, text]).toEqual([permission, expect.stringContaining('Kivo')]);
  expect(plist).toMatch(/LSApplicationQueriesSchemes<\/key><array>.*<string>linkedin<\/string>/);
  expect(read('ios/Kivo/Kivo.entitlements')).toContain('applinks:go.kivo.test');
});

const places = ['ACCESS_BACKGROUND_LOCATION', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'];
const motion = ['ACTIVITY_RECOGNITION', 'com.google.android.gms.permission.ACTIVITY_RECOGNITION'];
// The second one lets the camera store its picture up to Android 9.
const forbiddenToLenders = ['READ_CONTACTS', 'WRITE_EXTERNAL_STORAGE'];

test.each([
  ['for the stores', () => read, forbiddenToLenders, [...places, ...motion]],
  ['for development, by a lender', () => development.read, [...places, ...motion], forbiddenToLenders],
])('an Android build %s asks only for permissions that it uses', (_, reader, asked, removed) => {
  const manifest = reader()('android/app/src/main/AndroidManifest.xml');
  const permissions = [...manifest.matchAll(/<uses-permission android:name="([\w.]+)"([^>]*)>/g)];
  const named = (isRemoved: boolean) =>
    permissions
      .filter(([, , rest]) => rest!.includes('tools:node="remove"') === isRemoved)
      .map(([, name]) => name!.replace('android.permission.', ''))
      .sort();
  expect(named(false)).toEqual(
    [
      // The app requests these from the user. A request for an undeclared permission is refused without a dialog.
      ...[...asked, 'CAMERA', 'POST_NOTIFICATIONS'],
      // Granted without asking the user.
      ...['INTERNET', 'USE_BIOMETRIC', 'USE_FINGERPRINT', 'VIBRATE'],
    ].sort(),
  );
  // SDKs add permissions in their own manifests. Only an explicit removal keeps them out.
  expect(named(true)).toEqual(
    expect.arrayContaining([
      ...removed,
      ...['READ_EXTERNAL_STORAGE', 'RECORD_AUDIO', 'com.google.android.gms.permission.AD_ID'],
    ]),
  );
});

test('the Android project contains the pinned keys and the links', () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  expect(manifest).toContain('android:networkSecurityConfig="@xml/network_security_config"');
  for (const scheme of ['kivo', 'varn']) expect(manifest).toContain(`<data android:scheme="${scheme}"/>`);
  expect(manifest).toContain('<data android:scheme="https" android:host="go.kivo.test"/>');
  expect(manifest).toContain('<package android:name="com.linkedin.android"/>');
  // Screens are laid out for the size that the window has at the start.
  expect(manifest).toMatch(/<activity android:name=".MainActivity"[^>]* android:resizeableActivity="false"/);
  expect(manifest).toMatch(/<property [^>]*RESTRICTED_RESIZABILITY" android:value="true"/);
  // Without this, users would lose their page when they change one of these settings.
  expect(manifest).toMatch(/configChanges="[^"]*\|uiMode\|[^"]*\|fontScale\|fontWeightAdjustment"/);
  // The SDKs read the intent inside of `super.onCreate`, so a used one has to be replaced before.
  const activity = read('android/app/src/main/java/app/kivo/MainActivity.kt');
  expect(activity).toMatch(
    /savedInstanceState != null .* intent = android\.content\.Intent\(\)\n[^}]*super\.onCreate/,
  );
  // React Native creates its HTTP clients after `loadReactNative`.
  expect(read('android/app/src/main/java/app/kivo/MainApplication.kt')).toMatch(
    /setOkHttpClientFactory \{.*"""\{"query":"mutation""".*isOneShot\(\) = true.*\n {4}loadReactNative\(this\)/s,
  );
  expect(read('android/gradle.properties')).toMatch(/^android\.minSdkVersion=26$/m);
  // Notifications use the first two. Without them Android plays its default sound and shows a grey square. Without the
  // third the project doesn't build.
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

test('web pages inside the Android app can’t use the camera, and Gradle finds the patch that prevents it', () => {
  const check = /file\("\.\.\/([^"]+)"\)\.text\.contains\("([^"]+)"\)/.exec(read('android/build.gradle'));
  const client = read(check![1]!);
  expect(client).not.toContain('onPermissionRequest(');
  expect(client).toContain(check![2]);
});

test('the native projects contain the addresses of the vault and of the support chat', () => {
  const plist = read('ios/Kivo/Info.plist');
  const texts = read('android/app/src/main/res/values/strings.xml');
  for (const [key, name, value] of [
    ['KivoVaultId', 'kivo_vault_id', 'tnt1'],
    ['KivoVaultEnvironment', 'kivo_vault_environment', 'live-eu-1'],
    ['KivoSupportChatDomain', 'kivo_support_chat_domain', 'msdk.us2.freshchat.com'],
  ]) {
    expect(plist).toMatch(new RegExp(`<key>${key}</key>\\s*<string>${value}<`));
    expect(texts).toContain(`<string name="${name}" translatable="false">${value}<`);
  }
  expect(texts).toContain('"freshchat_file_provider_authority" translatable="false">app.kivo.supportchat<');
});

test.each([
  [{ KIVO_VAULT_ID: 'tnt1' }, 'KIVO_VAULT_ENVIRONMENT'],
  [{ KIVO_VAULT_ENVIRONMENT: 'live' }, 'KIVO_VAULT_ID'],
  [{ KIVO_VAULT_ID: 'tnt_1', KIVO_VAULT_ENVIRONMENT: 'live' }, 'KIVO_VAULT_ID'],
  [{ KIVO_VAULT_ID: 'tnt1', KIVO_VAULT_ENVIRONMENT: 'production' }, 'KIVO_VAULT_ENVIRONMENT'],
])('the settings %j fail the build', (env, name) => {
  expect(() => vaultSettings(env)).toThrow(name);
});

test('an invalid domain of the support chat fails the build', () => {
  for (const domain of ['kivo.freshchat.com', 'https://msdk.freshchat.com', 'msdk.us.freshchat.com']) {
    const settings = { KIVO_SUPPORT_CHAT_DOMAIN: domain };
    expect(() => supportChatDomain(settings)).toThrow('KIVO_SUPPORT_CHAT_DOMAIN');
  }
});

test('an invalid pin fails the build, because it would block all connections', () => {
  expect(() => pinnedHosts({ KIVO_PINS_ROOT: `kivo.example ${keys[0]!.slice(1)}` })).toThrow(
    'KIVO_PINS_ROOT',
  );
  expect(() => pinnedHosts({ KIVO_PINS_CONTENT: 'kivo.example' })).toThrow('KIVO_PINS_CONTENT');
  expect(pinnedHosts({})).toEqual([]);
});

test('each build gets its own signed updates, and installs them only if the user agrees', () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const plist = read('ios/Kivo/Supporting/Expo.plist');
  for (const [android, ios, value] of [
    ['ENABLED', 'Enabled', 'true'],
    ['EXPO_UPDATE_URL', 'URL', settings.KIVO_UPDATE_URL],
    ['EXPO_UPDATES_CHECK_ON_LAUNCH', 'CheckOnLaunch', 'NEVER'],
    ['CODE_SIGNING_CERTIFICATE', 'CodeSigningCertificate', 'node_modules'],
  ]) {
    expect(manifest).toContain(`android:name="expo.modules.updates.${android}" android:value="${value}`);
    expect(plist).toMatch(new RegExp(`EXUpdates${ios}</key>\\s*<(string>)?${value}`));
  }
  expect(read('android/app/src/main/res/values/strings.xml')).toMatch(/runtime_version">[\d.]+-12</);
  expect(plist).toMatch(/EXUpdatesRuntimeVersion<\/key>\s*<string>[\d.]+-12</);
  expect(development.read('ios/Kivo/Supporting/Expo.plist')).toMatch(/EXUpdatesEnabled<\/key>\s*<false/);
  expect(() => overTheAirUpdates({ ...settings, KIVO_UPDATE_URL: 'updates.kivo.example' })).toThrow('https');
});

test('Android’s backups leave out the files that only fit this phone', () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  for (const [attribute, file] of [
    ['fullBackupContent', 'backup_rules'],
    ['dataExtractionRules', 'data_extraction_rules'],
  ]) {
    expect(manifest).toContain(`android:${attribute}="@xml/${file}"`);
    // The build fails if an SDK has rules of its own that aren't replaced.
    expect(manifest).toMatch(new RegExp(`tools:replace="[^"]*android:${attribute}`));
    const rules = read(`android/app/src/main/res/xml/${file}.xml`);
    // The last one contains the user of the support chat.
    for (const name of ['SecureStore', 'appsflyer-data', '90bd96d1c0b3dbe341cc5a33f373183a'])
      expect(rules).toContain(`<exclude domain="sharedpref" path="${name}"/>`);
  }
});

const crashes = ['analytics', 'app', 'crashlytics'];
test.each([
  ['android', [...crashes, 'kivo-support-chat', 'kivo-vault'], crashes],
  ['ios', [...crashes, 'messaging', 'kivo-support-chat', 'kivo-vault'], []],
])(
  'on %s, a build fits its generated project, whatever the settings are now',
  (platform, released, developed) => {
    expect(build(platform, { KIVO_PLAY_LENDER: '1' })).toEqual({
      linked: released,
      hasMaps: true,
      isPlayLender: false,
    });
    const now = { ...settings, ...firebase() };
    expect(development.build(platform, now)).toEqual({
      linked: developed,
      hasMaps: false,
      isPlayLender: true,
    });
  },
);

test('the projects contain what Firebase’s SDK needs, without which the app would end at each start', () => {
  expect(read('android/app/build.gradle')).toMatch(/^apply plugin: 'com.google.firebase.crashlytics'/m);
  expect(read('android/build.gradle')).toContain('firebase-crashlytics-gradle');
  expect(has('android/app/google-services.json')).toBe(true);
  expect(read('ios/Kivo/AppDelegate.swift')).toContain('FirebaseApp.configure()');
});
