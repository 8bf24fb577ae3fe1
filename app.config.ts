// Allows this file to import TypeScript modules of the project.
import 'tsx/cjs';
import type { ExpoConfig } from 'expo/config';
import { version } from './package.json';
import { isGenerated } from './plugins/isGenerated';
import { overTheAirUpdates } from './plugins/overTheAirUpdates';
import { pinnedHosts } from './plugins/pinnedHosts';
import { supportChatDomain } from './plugins/supportChatDomain';
import { vaultSettings } from './plugins/vaultSettings';
import { linkHosts } from './src/config/linkHosts';
import { paths } from './src/constants/paths';
import { sharingApps } from './src/platform/sharing/apps';

type IntentFilters = NonNullable<NonNullable<ExpoConfig['android']>['intentFilters']>;

/**
 * Links to these hosts open in the app. With `pathPrefixes`, only those paths do. Up to Android 11, one host that can't
 * be verified keeps all links from opening the app. So builds for the stores leave out hosts without a setting: their
 * defaults end with ".example" and don't exist.
 */
function webLinks(allHosts: string[], pathPrefixes: string[] = []): IntentFilters {
  const hosts = allHosts.filter((host) => !buildNumber || !host.endsWith('.example'));
  if (!hosts.length) return [];
  const data = [
    ...hosts.map((host) => ({ scheme: 'https', host })),
    ...pathPrefixes.map((pathPrefix) => ({ pathPrefix })),
  ];
  return [{ action: 'VIEW', autoVerify: true, category: ['BROWSABLE', 'DEFAULT'], data }];
}

const { web, app, development, short, attribution } = linkHosts;
// All other pages of the website stay in the browser. On iOS a file on each host lists the paths.
const webPaths = [...new Set(Object.keys(paths).map((path) => `/${path.split('/')[0]}`))];

const pinned = pinnedHosts(process.env);

const { KIVO_GOOGLE_SERVICES: androidServices, KIVO_GOOGLE_SERVICES_IOS: iosServices } = process.env;

/** Each upload to a store needs a higher build number. */
const buildNumber = process.env.KIVO_BUILD_NUMBER;
if (buildNumber && !/^[1-9]\d*$/.test(buildNumber)) {
  throw new Error(`KIVO_BUILD_NUMBER is "${buildNumber}": it has to be a whole number`);
}

const LOCATION_AND_MOTION = [
  'android.permission.ACCESS_BACKGROUND_LOCATION',
  'android.permission.ACCESS_FINE_LOCATION',
  'android.permission.ACCESS_COARSE_LOCATION',
  'android.permission.ACTIVITY_RECOGNITION',
  'com.google.android.gms.permission.ACTIVITY_RECOGNITION',
];

/** Google Play forbids these to apps that lend money or pay out wages early. */
const FORBIDDEN_TO_LENDERS = [
  'android.permission.READ_CONTACTS',
  'android.permission.WRITE_EXTERNAL_STORAGE',
];
const playLender = process.env.KIVO_PLAY_LENDER;
if (playLender && !/^[01]$/.test(playLender)) {
  throw new Error(`KIVO_PLAY_LENDER is "${playLender}": it has to be 1 or 0`);
}

/**
 * Firebase's SDK reports crashes and screen views, and gives iPhones the push token that the backend needs. Without its
 * configuration files the build fails, so it's left out then (`react-native.config.js`).
 */
const hasFirebase = !!(androidServices && iosServices);
const firebase: NonNullable<ExpoConfig['plugins']> = hasFirebase
  ? [
      // Swift packages can't be linked into static frameworks.
      ['@react-native-firebase/app', { ios: { disableSPM: true } }],
      ['@react-native-firebase/analytics', { ios: { withoutAdIdSupport: true } }],
    ]
  : [];
// This one only changes the Android project, where the app would end at each start without it.
if (androidServices) firebase.push('@react-native-firebase/crashlytics');

const staticFrameworks = {
  useFrameworks: 'static',
  // As a framework, this SDK doesn't find the header files of React Native.
  forceStaticLinking: ['react-native-appsflyer'],
};

/** Without this key, Android shows routes on a plain background in place of a map. */
const mapsKey = process.env.KIVO_ANDROID_MAPS_KEY;

/** With this token, release builds send their source maps to the crash reporting service, which needs them for its stacks. */
const { SENTRY_AUTH_TOKEN, SENTRY_ORG: organization, SENTRY_PROJECT: project } = process.env;
const sourceMaps: NonNullable<ExpoConfig['plugins']> = SENTRY_AUTH_TOKEN
  ? [['@sentry/react-native', { organization, project }]]
  : [];

/** White on a transparent background. The margin leaves room for icons of any shape. */
const star = './src/assets/launch/star.png';

const MANIFEST = 'android/app/src/main/AndroidManifest.xml';

const DRIVES = 'Kivo Drive notices your drives, also while the app is closed, and gives you a driving score.';

const config: ExpoConfig = {
  name: 'Kivo',
  slug: 'kivo',
  version,
  scheme: ['kivo', 'varn'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  backgroundColor: '#000000',
  icon: './src/assets/launch/icon.png',
  ios: {
    buildNumber,
    bundleIdentifier: process.env.KIVO_IOS_BUNDLE_ID ?? 'app.kivo',
    googleServicesFile: iosServices,
    supportsTablet: false,
    // The share sheet offers to save a picture to the photos, and iOS ends apps that do so without this text.
    infoPlist: { NSPhotoLibraryAddUsageDescription: 'Kivo saves pictures that you share to your photos.' },
    associatedDomains: Object.values(linkHosts).map((host) => `applinks:${host}`),
  },
  android: {
    versionCode: buildNumber ? Number(buildNumber) : undefined,
    package: process.env.KIVO_ANDROID_PACKAGE ?? 'app.kivo',
    googleServicesFile: androidServices,
    intentFilters: [
      ...webLinks([web], webPaths),
      ...webLinks(buildNumber ? [app] : [app, development], ['/dl', '/snr']),
      ...webLinks([short], ['/a']),
      ...webLinks([attribution]),
    ],
    adaptiveIcon: { foregroundImage: star, monochromeImage: star, backgroundColor: '#000000' },
    // The SDKs for these two declare them only in their own manifests.
    permissions: ['android.permission.CAMERA', 'android.permission.POST_NOTIFICATIONS'],
    // SDKs declare these permissions, but the app doesn't need them: it only reads contacts, never draws over other
    // apps, doesn't use the advertising id, gets selected photos without access to all of them, and leaves videos to the
    // camera app.
    blockedPermissions: [
      'android.permission.RECORD_AUDIO',
      'android.permission.WRITE_CONTACTS',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'com.google.android.gms.permission.AD_ID',
      // Only test builds record drives. Google Play refuses permissions that an app doesn't use.
      ...(buildNumber ? LOCATION_AND_MOTION : []),
      ...(playLender === '1' ? FORBIDDEN_TO_LENDERS : []),
    ],
  },
  web: { bundler: 'metro', output: 'single' },
  ...overTheAirUpdates(process.env),
  extra: {
    pinnedHosts: pinned.map(({ host }) => host),
    hasMaps: isGenerated(MANIFEST, 'com.google.android.geo.API_KEY'),
    // The manifest also names blocked permissions.
    isPlayLender: isGenerated(MANIFEST, 'android.permission.READ_CONTACTS" tools:node="remove"'),
  },
  plugins: [
    'expo-font',
    [
      'expo-build-properties',
      {
        // Up to Android 7 all apps read the same device id, and this app signs in with it.
        android: { minSdkVersion: 26 },
        // iOS ends apps that were built with Xcode 27 or later and don't support scenes.
        ios: { enableSceneSupport: true, ...(hasFirebase && staticFrameworks) },
      },
    ],
    // `withBackupRules` includes its rules.
    ['expo-secure-store', { configureAndroidBackup: false }],
    // Otherwise Android shades the navigation bar and ignores the button colour that the app sets.
    ['expo-navigation-bar', { enforceContrast: false }],
    // The same size as the animated star that follows when the app renders its own splash screen.
    ['expo-splash-screen', { backgroundColor: '#000000', image: star, imageWidth: 144 }],
    [
      'expo-local-authentication',
      { faceIDPermission: 'Kivo uses Face ID to unlock the app and to confirm payments.' },
    ],
    [
      'expo-tracking-transparency',
      { userTrackingPermission: 'This tells Kivo which ads bring people to the app.' },
    ],
    [
      'expo-notifications',
      {
        icon: './src/assets/notifications/icon.png',
        color: '#000000',
        sounds: ['./src/assets/notifications/appear.wav'],
        mode: buildNumber ? 'production' : 'development',
      },
    ],
    ['expo-contacts', { contactsPermission: 'Kivo shows your contacts so that you can send them money.' }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: DRIVES,
        locationAlwaysAndWhenInUsePermission: DRIVES,
        locationAlwaysPermission: DRIVES,
        motionUsagePermission: 'Kivo Drive tells by your motion when you drive.',
        isAndroidBackgroundLocationEnabled: true,
        isAndroidForegroundServiceEnabled: false,
        isAndroidMotionActivityEnabled: true,
      },
    ],
    ['react-native-maps', { androidGoogleMapsApiKey: mapsKey }],
    // Both systems report an app as not installed unless the project declares it.
    [
      'react-native-share',
      {
        ios: Object.values(sharingApps).map(({ scheme }) => scheme),
        android: Object.values(sharingApps).map((app) => app.package),
      },
    ],
    [
      'expo-image-picker',
      {
        // On iOS, upload fields on partners' pages also take photos and record videos.
        cameraPermission:
          'Kivo takes your profile picture with the camera, and photos and videos for a partner’s page.',
        // iOS shows it to users who send a photo in the support chat. Partners' pages use the system's own picker, which
        // needs no permission. The App Store requires this text even without the chat, because an SDK could ask.
        photosPermission:
          'This lets you send photos to our support team. Kivo sends only those that you choose.',
        microphonePermission: 'Kivo records the sound of videos that you take for a partner’s page.',
      },
    ],
    ...firebase,
    ...sourceMaps,
    './plugins/withBackupRules',
    './plugins/withFixedSize',
    './plugins/withEachLinkOnce',
    './plugins/withEachMutationOnce',
    './plugins/withoutWebCamera',
    ['./plugins/withPinning', { hosts: pinned }],
    ['./plugins/withVault', { vault: vaultSettings(process.env) }],
    ['./plugins/withSupportChat', { domain: supportChatDomain(process.env) }],
  ],
};

export default config;
