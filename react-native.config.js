// On Android, Firebase's messaging service would take push messages away from the app, so it isn't linked there. On iOS
// it needs Firebase's configuration files: see "Settings" in the README.
const platforms = {
  android: null,
  ...(process.env.KIVO_GOOGLE_SERVICES && process.env.KIVO_GOOGLE_SERVICES_IOS ? {} : { ios: null }),
};

module.exports = {
  dependencies: {
    '@react-native-firebase/app': { platforms },
    '@react-native-firebase/messaging': { platforms },
  },
};
