import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

const KEEPS_SIZE = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';
/** The text size and bold text in Android's settings. */
const TEXT_SETTINGS = ['fontScale', 'fontWeightAdjustment'];

/**
 * Screens are laid out for the size that the window has at the start. Android would change that size in split screen,
 * and when a foldable opens or a tablet turns. With these settings it keeps the size and fills the rest with black.
 */
const withFixedSize: ConfigPlugin = (config) =>
  withAndroidManifest(config, (mod) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.$['android:resizeableActivity'] = 'false';
    // Otherwise Android renders the app anew when the user changes them, although its texts keep their size.
    const handled = new Set([...(activity.$['android:configChanges']?.split('|') ?? []), ...TEXT_SETTINGS]);
    activity.$['android:configChanges'] = [...handled].join('|');
    // Since Android 16, large screens ignore the line above and the portrait orientation unless this property is set.
    const property = [{ $: { 'android:name': KEEPS_SIZE, 'android:value': 'true' } }];
    Object.assign(activity, { property });
    return mod;
  });

export default withFixedSize;
