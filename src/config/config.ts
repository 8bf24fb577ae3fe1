/**
 * Settings of the build, from environment variables that start with EXPO_PUBLIC_. Expo writes their values into the
 * code, but only where the whole name is used. Secrets have no default.
 */
const origin = typeof location === 'undefined' ? undefined : location.origin;

function required(name: string, value: string | undefined): string {
  if (!value) throw new Error(`The setting ${name} is missing: see "Settings" in the README.`);
  return value;
}

const apiUrl = required('EXPO_PUBLIC_API_URL', process.env.EXPO_PUBLIC_API_URL || origin);

const isTestBuild = __DEV__ || process.env.EXPO_PUBLIC_TEST_BUILD === '1';

export const config = {
  /** The backend's URL. A browser build without this setting uses the host that it was loaded from. */
  apiUrl,
  /** The vault, which replaces sensitive values with aliases. */
  vaultUrl: process.env.EXPO_PUBLIC_VAULT_URL || apiUrl,
  /** The image CDN. */
  imageUrl: process.env.EXPO_PUBLIC_IMAGE_URL || apiUrl,
  /**
   * Encrypts the stores on the phone. Format: three groups of 7, 9 and 8 lower-case letters and digits, joined by
   * hyphens.
   */
  storageKey: required('EXPO_PUBLIC_STORAGE_KEY', process.env.EXPO_PUBLIC_STORAGE_KEY),
  /** Serves texts that can change without an update of the app, such as help texts and notices. */
  contentUrl: process.env.EXPO_PUBLIC_CONTENT_URL || apiUrl,
  /** Needed to load the vault's address and the keys of outside services. Without it nobody can sign in. */
  environmentToken: process.env.EXPO_PUBLIC_ENVIRONMENT_TOKEN || undefined,
  /**
   * Services that return the phone's public IP address. The next one is used if one fails. The default only exists in
   * the sandbox: a release without this setting reports every phone as "0.0.0.0".
   */
  publicIpUrls: (process.env.EXPO_PUBLIC_IP_URLS || `${apiUrl}/ip`).split(','),
  /** Google's key for the address search. Without it, users type their whole address. */
  placesKey: process.env.EXPO_PUBLIC_PLACES_KEY || '',
  crashReportDsn: process.env.EXPO_PUBLIC_CRASH_REPORT_DSN || undefined,
  /** For cards of the feed that have no picture. */
  cardCoverPicture: process.env.EXPO_PUBLIC_CARD_COVER_PICTURE || 'kivo-app/images/insights.png',
  /**
   * Browsers get updates from the sandbox, which signs them with this key. On phones, the update service is part of the
   * native project.
   */
  updateUrl: isTestBuild ? `${apiUrl}/updates` : undefined,
  updateKey: process.env.EXPO_PUBLIC_UPDATE_KEY || undefined,
  /** Opens the developer panel of development and test builds. */
  developerPassword: isTestBuild ? process.env.EXPO_PUBLIC_DEVELOPER_PASSWORD : undefined,
  /** Hosts the terms, the privacy policy and the pages of @tags. */
  website: process.env.EXPO_PUBLIC_WEBSITE || 'https://kivo.example',
  securityPage: process.env.EXPO_PUBLIC_SECURITY_PAGE || 'https://kivo.example/security',
  communityPage: process.env.EXPO_PUBLIC_COMMUNITY_PAGE || 'https://kivo.example/community',
  /** The link in invitations to friends. */
  inviteLink: process.env.EXPO_PUBLIC_INVITE_LINK || 'https://kivo.example/join',
  /** All host names of the tax partner's classic site, from which the app detects that a user files there. */
  classicTaxHosts: (
    process.env.EXPO_PUBLIC_CLASSIC_TAX_HOSTS ||
    (isTestBuild ? 'classic.localhost' : 'classic.tax.example,www.classic.tax.example')
  ).split(','),
  /** Its page "/payments" accepts tax payments. */
  taxOffice: process.env.EXPO_PUBLIC_TAX_OFFICE || 'https://www.irs.gov',
  /** The sites for sharing a link from a browser. */
  facebookSite: process.env.EXPO_PUBLIC_FACEBOOK_SITE || 'https://www.facebook.com',
  linkedInSite: process.env.EXPO_PUBLIC_LINKEDIN_SITE || 'https://www.linkedin.com',
  helpCenter: process.env.EXPO_PUBLIC_HELP_CENTER || 'https://kivo.example/help',
  /** Explains how users can prove their identity while their account is under review. */
  reviewArticle: process.env.EXPO_PUBLIC_REVIEW_ARTICLE || 'https://kivo.example/help/account-review',
  surveyUrl:
    process.env.EXPO_PUBLIC_SURVEY_URL ||
    'https://kivo.example/survey?utm_source=xxxxx&utm_medium=xxxxx&utm_campaign=xxxxx&utm_term=xxxxx&utm_content=xxxxx',
  /** Receives the bank statements with which users prove that a card is theirs. */
  verificationEmail: process.env.EXPO_PUBLIC_VERIFICATION_EMAIL || 'verify@kivo.example',
  /** Receives screenshots of reviews for the review contest. */
  feedbackEmail: process.env.EXPO_PUBLIC_FEEDBACK_EMAIL || 'reviews@kivo.example',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@kivo.example',
  supportPhone: process.env.EXPO_PUBLIC_SUPPORT_PHONE || '+18005550142',
  /** The identity protection partner's phone number. */
  protectionPhone: process.env.EXPO_PUBLIC_PROTECTION_PHONE || '+1-800-555-0142',
  /** Describes the partner's insurance against identity theft. */
  coverageDocument: process.env.EXPO_PUBLIC_COVERAGE_DOCUMENT || 'https://kivo.example/id-theft-coverage.pdf',
  /** Identifies the app to the REST services. */
  clientId: process.env.EXPO_PUBLIC_CLIENT_ID || 'kivo-native',
  /** Set if the sandbox simulates the outside services whose SDKs aren't included. */
  outsideUrl: isTestBuild && process.env.EXPO_PUBLIC_SANDBOX === '1' ? `${apiUrl}/outside` : undefined,
  /** Development and test builds contain the component gallery, and can start with a link from the page's address. */
  isTestBuild,
} as const;
