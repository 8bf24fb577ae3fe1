// Android phones get their messages without this kit, whose service would take them away from the app. Without
// Firebase's files it is left out of iOS projects too: see "Settings" in the README.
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
