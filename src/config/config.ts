/**
 * Settings of the build. They come from the environment as EXPO_PUBLIC_… and are written into the code,
 * so each must be named in full here. Nothing secret has a default.
 */
const origin = typeof location === 'undefined' ? undefined : location.origin;

function required(name: string, value: string | undefined): string {
  if (!value) throw new Error(`The setting ${name} is missing: see "Settings" in the README.`);
  return value;
}

const apiUrl = required('EXPO_PUBLIC_API_URL', process.env.EXPO_PUBLIC_API_URL || origin);

const isTestBuild = __DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1';

export const config = {
  /** The backend's API host. A browser build without this setting talks to the host it came from. */
  apiUrl,
  /** Host of the vault's tokenizer. */
  vaultUrl: process.env.EXPO_PUBLIC_VAULT_URL || apiUrl,
  /** Base address of the image CDN. */
  imageUrl: process.env.EXPO_PUBLIC_IMAGE_URL || apiUrl,
  /** Key of the encrypted records on the phone: three groups of 7, 9 and 8 small letters and digits, with hyphens. */
  storageKey: required('EXPO_PUBLIC_STORAGE_KEY', process.env.EXPO_PUBLIC_STORAGE_KEY),
  /** Host of the texts that change without a new app: questions with their answers, notices. */
  contentUrl: process.env.EXPO_PUBLIC_CONTENT_URL || apiUrl,
  /** Authorises fetching the keys of the outside services. Without it they stay off. */
  environmentToken: process.env.EXPO_PUBLIC_ENVIRONMENT_TOKEN || undefined,
  /** Services that answer with the caller's public address, asked in turn. */
  publicIpUrls: (process.env.EXPO_PUBLIC_IP_URLS || `${apiUrl}/ip`).split(','),
  supportChatDomain: process.env.EXPO_PUBLIC_SUPPORT_CHAT_DOMAIN || '',
  /** Where crashes are reported. */
  crashReportDsn: process.env.EXPO_PUBLIC_CRASH_REPORT_DSN || undefined,
  /** Stands on cards of the feed that bring no picture. */
  cardCoverPicture: process.env.EXPO_PUBLIC_CARD_COVER_PICTURE || 'kivo-app/images/insights.png',
  /** The service for updates over the air, and the key that signs its packages. */
  updateUrl: process.env.EXPO_PUBLIC_UPDATE_URL || (isTestBuild ? `${apiUrl}/updates` : undefined),
  updateKey: process.env.EXPO_PUBLIC_UPDATE_KEY || undefined,
  /** Opens the engineers' panel of development and test builds. */
  developerPassword: isTestBuild ? process.env.EXPO_PUBLIC_DEVELOPER_PASSWORD : undefined,
  /** The product's website: terms, privacy and the pages of tags. */
  website: process.env.EXPO_PUBLIC_WEBSITE || 'https://kivo.example',
  /** The website's page on account security. */
  securityPage: process.env.EXPO_PUBLIC_SECURITY_PAGE || 'https://kivo.example/security',
  /** Our page on social media. */
  communityPage: process.env.EXPO_PUBLIC_COMMUNITY_PAGE || 'https://kivo.example/community',
  /** What people send to those whom they ask to join. */
  inviteLink: process.env.EXPO_PUBLIC_INVITE_LINK || 'https://kivo.example/join',
  /** The classic site of the partner with whom people file their taxes: the ways in which its host is written. */
  classicTaxHosts: (
    process.env.EXPO_PUBLIC_CLASSIC_TAX_HOSTS ||
    (isTestBuild ? 'classic.localhost' : 'classic.tax.example,www.classic.tax.example')
  ).split(','),
  /** The federal tax office; its page "/payments" takes taxes. */
  taxOffice: process.env.EXPO_PUBLIC_TAX_OFFICE || 'https://www.irs.gov',
  /** Where these networks take what is shared from a web page. */
  facebookSite: process.env.EXPO_PUBLIC_FACEBOOK_SITE || 'https://www.facebook.com',
  linkedInSite: process.env.EXPO_PUBLIC_LINKEDIN_SITE || 'https://www.linkedin.com',
  helpCenter: process.env.EXPO_PUBLIC_HELP_CENTER || 'https://kivo.example/help',
  /** The help centre's article on proving who one is while an account is under review. */
  reviewArticle: process.env.EXPO_PUBLIC_REVIEW_ARTICLE || 'https://kivo.example/help/account-review',
  /** The form in which people tell how they like the app. */
  surveyUrl:
    process.env.EXPO_PUBLIC_SURVEY_URL ||
    'https://kivo.example/survey?utm_source=xxxxx&utm_medium=xxxxx&utm_campaign=xxxxx&utm_term=xxxxx&utm_content=xxxxx',
  /** Takes the bank statements by which people prove that a card is theirs. */
  verificationEmail: process.env.EXPO_PUBLIC_VERIFICATION_EMAIL || 'verify@kivo.example',
  /** Takes the pictures of reviews with which people take part in the review contest. */
  feedbackEmail: process.env.EXPO_PUBLIC_FEEDBACK_EMAIL || 'reviews@kivo.example',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@kivo.example',
  /** The number that "Support" calls. */
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '+18005550142',
  /** The number of the partner who watches people's data. */
  protectionPhone: process.env.EXPO_PUBLIC_PROTECTION_PHONE || '+1-800-555-0142',
  /** What the partner's insurance against a stolen identity covers. */
  coverageDocument: process.env.EXPO_PUBLIC_COVERAGE_DOCUMENT || 'https://kivo.example/id-theft-coverage.pdf',
  /** The label by which the REST services know this client. */
  clientId: process.env.EXPO_PUBLIC_CLIENT_ID || 'kivo-native',
  /** Where the sandbox plays the outside services whose kits aren't included. */
  outsideUrl: isTestBuild && process.env.EXPO_PUBLIC_SANDBOX === '1' ? `${apiUrl}/outside` : undefined,
  /** Development and test builds carry the gallery and the start link in the page's address. */
  isTestBuild,
} as const;
