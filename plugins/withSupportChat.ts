import { type ConfigPlugin, withInfoPlist } from 'expo/config-plugins';
import { withAndroidTexts } from './withAndroidTexts';

/** Tells the native code of the support chat which domain its service has. */
const withSupportChat: ConfigPlugin<{ domain?: string }> = (config, { domain }) => {
  if (!domain) return config;
  const withPlist = withInfoPlist(config, (mod) => {
    mod.modResults.KivoSupportChatDomain = domain;
    return mod;
  });
  return withAndroidTexts(withPlist, {
    kivo_support_chat_domain: domain,
    // The SDK reads it. The manifest in `native/supportChat` has the provider with this authority.
    freshchat_file_provider_authority: `${config.android?.package}.supportchat`,
  });
};

export default withSupportChat;
