/** The regions of the service. With any other domain, the SDK doesn't start, and shows an alert about it on iPhones. */
const REGIONS = ['', 'us2.', 'eu.', 'eun.', 'in.', 'au.', 'me.'];

/** The domain of the support chat's service. An invalid one fails the build, because the chat couldn't start. */
export function supportChatDomain(settings: Record<string, string | undefined>): string | undefined {
  const { KIVO_SUPPORT_CHAT_DOMAIN: domain } = settings;
  const domains = REGIONS.map((region) => `msdk.${region}freshchat.com`);
  if (domain && !domains.includes(domain)) {
    throw new Error(`KIVO_SUPPORT_CHAT_DOMAIN is "${domain}": it has to be one of ${domains.join(', ')}`);
  }
  return domain;
}
