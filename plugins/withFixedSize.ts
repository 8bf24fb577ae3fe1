import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins';

const KEEPS_SIZE = 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY';

/**
 * Pages are laid out for the screen as it is at the start. Android would change its size under them, in a split screen,
 * on a phone that unfolds or a tablet that turns: so it keeps the size, and fills the rest with black.
 */
const withFixedSize: ConfigPlugin = (config) =>
  withAndroidManifest(config, (mod) => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.$['android:resizeableActivity'] = 'false';
    // From Android 16 on, large screens heed the line above, and the upright position, only with this.
    const property = [{ $: { 'android:name': KEEPS_SIZE, 'android:value': 'true' } }];
    Object.assign(activity, { property });
    return mod;
  });

export default withFixedSize;
