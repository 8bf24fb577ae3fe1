import { AndroidConfig, type ConfigPlugin, withStringsXml } from 'expo/config-plugins';

/** Adds string resources to the Android project. They replace those of the same names in libraries. */
export const withAndroidTexts: ConfigPlugin<Record<string, string>> = (config, texts) =>
  withStringsXml(config, (mod) => {
    const items = Object.entries(texts).map(([name, value]) =>
      AndroidConfig.Resources.buildResourceItem({ name, value, translatable: false }),
    );
    mod.modResults = AndroidConfig.Strings.setStringItem(items, mod.modResults);
    return mod;
  });
