import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { AndroidConfig, type ConfigPlugin, withAndroidManifest, withDangerousMod } from 'expo/config-plugins';

/**
 * Android restores the app's settings on a new phone and after a new installation, except these files: what
 * `expo-secure-store` has encrypted can't be decrypted there, and the attribution SDK would take the installation for
 * the old one. The last file is the support chat's: with it, the SDK would show the earlier user's conversation to
 * whoever signs in first, even if that user had signed out after the backup.
 */
const RULES = `\
    <include domain="sharedpref" path="."/>
    <exclude domain="sharedpref" path="SecureStore"/>
    <exclude domain="sharedpref" path="appsflyer-data"/>
    <exclude domain="sharedpref" path="90bd96d1c0b3dbe341cc5a33f373183a"/>`;

const files = {
  // Up to Android 11.
  backup_rules: `<full-backup-content>
${RULES}
</full-backup-content>`,
  data_extraction_rules: `<data-extraction-rules>
  <cloud-backup>
${RULES}
  </cloud-backup>
  <device-transfer>
${RULES}
  </device-transfer>
</data-extraction-rules>`,
};

/** Both SDKs bring rules of their own, and Android's build fails unless the app replaces them. */
const withBackupRules: ConfigPlugin = (config) => {
  const withManifest = withAndroidManifest(config, (mod) => {
    AndroidConfig.Manifest.ensureToolsAvailable(mod.modResults);
    Object.assign(AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults).$, {
      'android:fullBackupContent': '@xml/backup_rules',
      'android:dataExtractionRules': '@xml/data_extraction_rules',
      'tools:replace': 'android:fullBackupContent,android:dataExtractionRules',
    });
    return mod;
  });
  return withDangerousMod(withManifest, [
    'android',
    (mod) => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      for (const [name, rules] of Object.entries(files)) {
        writeFileSync(join(folder, `${name}.xml`), `<?xml version="1.0" encoding="utf-8"?>\n${rules}\n`);
      }
      return mod;
    },
  ]);
};

export default withBackupRules;
