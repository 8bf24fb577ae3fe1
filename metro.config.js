const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// Public settings are written into the code, so each set of them needs a cache of its own.
config.cacheVersion = Object.entries(process.env)
  .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  .sort()
  .join();

// In browsers these come along with the animations, and nothing here draws them.
const unused = /^\.\/components\/Animated(Flat|Section)List$/;
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && unused.test(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);

module.exports = config;
