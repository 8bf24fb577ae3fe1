const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Public settings are written into the code, so each set of them needs a cache of its own.
config.cacheVersion = Object.entries(process.env)
  .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  .sort()
  .join();

// In browsers these come along with the animations, and nothing here draws them.
const unused = /^\.\/components\/Animated(Flat|Section)List$/;

// Without these a phone's app would end as it starts. Xcode and Gradle bundle by themselves, so only this file is sure
// to see them.
const needed = ['EXPO_PUBLIC_API_URL', 'EXPO_PUBLIC_STORAGE_KEY'];

config.resolver.resolveRequest = (context, name, platform) => {
  const isPhone = platform === 'ios' || platform === 'android';
  const missing = !isPhone || context.dev ? [] : needed.filter((setting) => !process.env[setting]);
  if (missing.length) {
    throw new Error(`A release build needs ${missing.join(' and ')}: see "Settings" in the README.`);
  }
  return platform === 'web' && unused.test(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);
};

module.exports = config;
