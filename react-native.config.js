// Chooses the SDKs that are linked. Allows this file to import TypeScript modules of the project:
require('tsx/cjs');
const { isGenerated } = require('./plugins/isGenerated');

/** Links an SDK only if the native project has what the SDK needs. Otherwise the app could end at each start. */
const linkIf = ({ android, ios }) => ({
  platforms: { ...(!android && { android: null }), ...(!ios && { ios: null }) },
});

const hasFirebase = {
  android: isGenerated('android/app/build.gradle', 'com.google.firebase.crashlytics'),
  ios: isGenerated('ios/Kivo/AppDelegate.swift', 'FirebaseApp.configure()'),
};
const hasVault = {
  android: isGenerated('android/app/src/main/res/values/strings.xml', 'kivo_vault_id'),
  ios: isGenerated('ios/Kivo/Info.plist', 'KivoVaultId'),
};
const hasSupportChat = {
  android: isGenerated('android/app/src/main/res/values/strings.xml', 'kivo_support_chat_domain'),
  ios: isGenerated('ios/Kivo/Info.plist', 'KivoSupportChatDomain'),
};

module.exports = {
  dependencies: {
    '@react-native-firebase/app': linkIf(hasFirebase),
    '@react-native-firebase/analytics': linkIf(hasFirebase),
    '@react-native-firebase/crashlytics': linkIf(hasFirebase),
    // On Android, Firebase's messaging service would take push messages away from the app.
    '@react-native-firebase/messaging': linkIf({ ios: hasFirebase.ios }),
    // The native code of the secure fields.
    'kivo-vault': { root: './native/vault', ...linkIf(hasVault) },
    'kivo-support-chat': { root: './native/supportChat', ...linkIf(hasSupportChat) },
  },
};
