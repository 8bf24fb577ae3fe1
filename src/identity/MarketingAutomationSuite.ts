import { marketing } from '../platform/marketing';
import { stores } from '../stores/stores';

/** Identifies the user to marketing automation, and tracks which of its messages they open. */
export const MarketingAutomationSuite = {
  initialize: (apiKey: string, authHandler: () => Promise<string>): Promise<boolean> =>
    marketing.initialize(apiKey, {
      allowedProtocols: ['http', 'tel', 'custom', 'https'],
      expiringAuthTokenRefreshPeriod: 250,
      authHandler,
      autoPushRegistration: true,
    }),
  setEmail(email?: string | null, jwt?: string): void {
    if (email) marketing.setEmail(email, jwt);
  },
  setUserId(userId?: string | null, jwt?: string): void {
    if (userId) marketing.setUserId(userId, jwt);
  },
  signOutFromIterable: (): void => marketing.setEmail(null),
  getUserId: (): Promise<string | null> => marketing.getUserId(),

  trackPushOpenWithCampaignId(
    campaignId: string,
    templateId: string,
    messageId: string,
    appAlreadyRunning: boolean,
    dataFields: Record<string, unknown> = {},
  ): void {
    const { global } = stores;
    // From now on, all requests to the backend contain this campaign's id.
    if (campaignId && campaignId !== global.iterableCampaignId) global.setIterableCampaignId(campaignId);
    marketing.trackPushOpen({ campaignId, templateId, messageId }, appAlreadyRunning, dataFields);
  },
};
