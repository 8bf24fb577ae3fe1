import type { ExpoConfig } from 'expo/config';
import { version } from './package.json';

const config: ExpoConfig = {
  name: 'Kivo',
  slug: 'kivo',
  version,
  scheme: ['kivo', 'varn'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  backgroundColor: '#000000',
  ios: { bundleIdentifier: process.env.KIVO_IOS_BUNDLE_ID ?? 'app.kivo', supportsTablet: false },
  android: { package: process.env.KIVO_ANDROID_PACKAGE ?? 'app.kivo' },
  web: { bundler: 'metro', output: 'single' },
  plugins: ['expo-font', 'expo-secure-store', ['expo-splash-screen', { backgroundColor: '#000000' }]],
};

export default config;
