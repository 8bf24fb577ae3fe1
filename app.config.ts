// Lets this file use the project's own modules.
import 'tsx/cjs';
import type { ExpoConfig } from 'expo/config';
import { version } from './package.json';
import { pinnedHosts } from './plugins/pinnedHosts';
import { linkHosts } from './src/config/linkHosts';
import { paths } from './src/constants/paths';
import { sharingApps } from './src/platform/sharing/apps';

type IntentFilter = NonNullable<NonNullable<ExpoConfig['android']>['intentFilters']>[number];

/** Links to these hosts open in the app; only under these paths, where it has any. */
const webLinks = (hosts: string[], pathPrefixes?: string[]): IntentFilter => ({
  action: 'VIEW',
  autoVerify: true,
  category: ['BROWSABLE', 'DEFAULT'],
  data: [
    ...hosts.map((host) => ({ scheme: 'https', host })),
    ...(pathPrefixes ?? []).map((pathPrefix) => ({ pathPrefix })),
  ],
});

const { web, app, development, short, attribution } = linkHosts;
// The other pages of the website stay in the browser. On iOS each host itself says which paths are the app's.
const webPaths = [...new Set(Object.keys(paths).map((path) => `/${path.split('/')[0]}`))];

const pinned = pinnedHosts(process.env);

const { KIVO_GOOGLE_SERVICES: androidServices, KIVO_GOOGLE_SERVICES_IOS: iosServices } = process.env;

/** Builds for the stores have a number, each a higher one. */
const buildNumber = process.env.KIVO_BUILD_NUMBER;
if (buildNumber && !/^[1-9]\d*$/.test(buildNumber)) {
  throw new Error(`KIVO_BUILD_NUMBER is "${buildNumber}": it has to be a whole number`);
}

/** Firebase's kit, with which iPhones get a push token that it can address. It ends a build that lacks its files. */
const hasFirebase = !!(androidServices && iosServices);
const firebase: NonNullable<ExpoConfig['plugins']> = hasFirebase
  ? // Swift packages can't be linked into static frameworks.
    [['@react-native-firebase/app', { ios: { disableSPM: true } }]]
  : [];

/** Without it Android phones draw routes on a plain ground. */
const mapsKey = process.env.KIVO_ANDROID_MAPS_KEY;

/** White on nothing, with room around it for every shape of icon. */
const star = './src/assets/launch/star.png';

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
    // The share sheet offers to save a picture, and the system ends an app that has no text for that.
    infoPlist: { NSPhotoLibraryAddUsageDescription: 'Kivo saves pictures that you share to your photos.' },
    associatedDomains: Object.values(linkHosts).map((host) => `applinks:${host}`),
  },
  android: {
    versionCode: buildNumber ? Number(buildNumber) : undefined,
    package: process.env.KIVO_ANDROID_PACKAGE ?? 'app.kivo',
    googleServicesFile: androidServices,
    intentFilters: [
      webLinks([web], webPaths),
      webLinks([app, development], ['/dl', '/snr']),
      webLinks([short], ['/a']),
      webLinks([attribution]),
    ],
    adaptiveIcon: { foregroundImage: star, monochromeImage: star, backgroundColor: '#000000' },
    // The kits for these two name them only in their own manifests.
    permissions: ['android.permission.CAMERA', 'android.permission.POST_NOTIFICATIONS'],
    // What kits ask for beyond what the app does with them: it only reads the address book, never draws over others,
    // never asks for the phone's advertising id, and gets chosen pictures without a look at all the others.
    blockedPermissions: [
      'android.permission.WRITE_CONTACTS',
      'android.permission.SYSTEM_ALERT_WINDOW',
      'android.permission.READ_EXTERNAL_STORAGE',
      'com.google.android.gms.permission.AD_ID',
    ],
  },
  web: { bundler: 'metro', output: 'single' },
  extra: { pinnedHosts: pinned.map(({ host }) => host), hasMaps: !!mapsKey },
  plugins: [
    'expo-font',
    // The system ends apps that were built with its newest tools and lack the life cycle of scenes.
    [
      'expo-build-properties',
      { ios: { enableSceneSupport: true, ...(hasFirebase && { useFrameworks: 'static' }) } },
    ],
    'expo-secure-store',
    // Else Android shades the bar by itself, and ignores the colour of its buttons that the app asks for.
    ['expo-navigation-bar', { enforceContrast: false }],
    // As large as the star that turns once the app's own splash is drawn.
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
    // Neither system tells whether an app is there unless the project names it.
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
        cameraPermission: 'Kivo takes your profile picture with the camera.',
        // Nobody is asked for this one: the system itself shows the photos to choose from, for pages of partners. The
        // store takes no app without it whose kits could ask.
        photosPermission: 'Kivo gets only the photos that you choose.',
        microphonePermission: false,
      },
    ],
    ...firebase,
    './plugins/withFixedSize',
    ['./plugins/withPinning', { hosts: pinned }],
  ],
};

export default config;
