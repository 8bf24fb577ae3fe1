import { type ConfigPlugin, withInfoPlist } from 'expo/config-plugins';
import type { Vault } from './vaultSettings';
import { withAndroidTexts } from './withAndroidTexts';

/** Tells the native code of the secure fields which vault they belong to. */
const withVault: ConfigPlugin<{ vault?: Vault }> = (config, { vault }) => {
  if (!vault) return config;
  const withPlist = withInfoPlist(config, (mod) => {
    Object.assign(mod.modResults, { KivoVaultId: vault.id, KivoVaultEnvironment: vault.environment });
    return mod;
  });
  return withAndroidTexts(withPlist, {
    kivo_vault_id: vault.id,
    kivo_vault_environment: vault.environment,
  });
};

export default withVault;
