const sentry = require('@sentry/react-native/metro');
const { getDefaultConfig } = require('expo/metro-config');

/** Crash reports find their source map by this id: after an update over the air, the app's version is still the same. */
const addDebugId = (bundle) =>
  bundle.graph.transformOptions.platform === 'web'
    ? bundle.premodules
    : sentry.unstableBeforeAssetSerializationDebugIdPlugin(bundle);

const config = getDefaultConfig(__dirname, { unstable_beforeAssetSerializationPlugins: [addDebugId] });

// Public settings are compiled into the code, so each combination needs its own cache.
config.cacheVersion = Object.entries(process.env)
  .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  .sort()
  .join();

// `Animated` and React Navigation import these, but the app never uses them. Browsers would load them before the first
// screen.
const unused = /^\.\/(components\/Animated(Flat|Section)List|HeaderSearchBar\.js)$/;

// Without these settings a released phone app would crash at its start. Xcode and Gradle run the bundler themselves, so
// only this file always sees the problem.
const required = ['EXPO_PUBLIC_API_URL', 'EXPO_PUBLIC_STORAGE_KEY'];

config.resolver.resolveRequest = (context, name, platform) => {
  const isPhone = platform === 'ios' || platform === 'android';
  const missing = !isPhone || context.dev ? [] : required.filter((setting) => !process.env[setting]);
  if (missing.length) {
    throw new Error(`A release build needs ${missing.join(' and ')}: see "Settings" in the README.`);
  }
  return platform === 'web' && unused.test(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, name, platform);
};

// These leave out the parts of the crash reporting SDK that are for browsers and servers.
module.exports = sentry.withSentryExcludeServerOnlyResolver(
  sentry.withSentryFeedbackResolver(sentry.withSentryResolver(config)),
);
