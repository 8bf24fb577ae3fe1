import { CodeGenerator, type ConfigPlugin, withMainActivity } from 'expo/config-plugins';

const DROP_OLD_INTENT = `\
    // Android passes the first intent again when it creates the activity again, and when the user chooses the app from
    // the recent ones. Its link or push message was opened before.
    val isFromRecentApps = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromRecentApps) intent = android.content.Intent()`;

/** Keeps Android from opening a link or push message again at later starts. */
const withEachLinkOnce: ConfigPlugin = (config) =>
  withMainActivity(config, (mod) => {
    mod.modResults.contents = CodeGenerator.mergeContents({
      src: mod.modResults.contents,
      newSrc: DROP_OLD_INTENT,
      tag: 'each-link-once',
      // The SDKs read the intent inside of this call.
      anchor: /super\.onCreate\(/,
      offset: 0,
      comment: '    //',
    }).contents;
    return mod;
  });

export default withEachLinkOnce;
