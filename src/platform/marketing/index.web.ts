import { config } from '../../config/config';
import { reportCall } from '../outside/outsideCalls';
import type { InAppMessage } from './dueMessages';

interface MarketingConfig {
  allowedProtocols: readonly string[];
  expiringAuthTokenRefreshPeriod: number;
  authHandler: () => Promise<string>;
  autoPushRegistration: boolean;
}

export interface PushAttribution {
  /** The marketing service sends a number. */
  campaignId: string | number;
  templateId: string;
  messageId: string;
}

let user: { email?: string | null; userId?: string } = {};
let attribution: PushAttribution | null = null;
const onIdentified: (() => void)[] = [];

/** Records the calls that `index.ts` sends to the marketing service on phones. The sandbox sends the messages. */
export const marketing = {
  async initialize(_apiKey: string, settings: MarketingConfig): Promise<boolean> {
    reportCall('marketing', 'initialize', { ...settings, authHandler: undefined });
    return true;
  },
  setEmail(email: string | null, jwt?: string): void {
    user = { email };
    reportCall('marketing', 'setEmail', email === null ? null : 'set', { hasToken: !!jwt });
  },
  setUserId(userId: string, jwt?: string): void {
    user = { userId };
    for (const resolve of onIdentified.splice(0)) resolve();
    reportCall('marketing', 'setUserId', userId, { hasToken: !!jwt });
  },
  getUserId: async (): Promise<string | null> => user.userId ?? null,
  trackEvent: (name: string, data: Record<string, unknown>): void =>
    reportCall('marketing', 'trackEvent', name, data),
  trackPushOpen(
    push: PushAttribution,
    appAlreadyRunning: boolean,
    dataFields: Record<string, unknown>,
  ): void {
    attribution = push;
    reportCall('marketing', 'trackPushOpen', push, appAlreadyRunning, dataFields);
  },
  /** The last push message that the user has opened since the start. */
  getAttributionInfo: async (): Promise<PushAttribution | null> => attribution,
  /** The messages that are due inside the app, the most urgent first. Waits until the user is known. */
  async fetchMessages(): Promise<InAppMessage[]> {
    // This condition is written out so that the bundler removes the rest from release builds.
    if (!__DEV__ && process.env.EXPO_PUBLIC_TEST_BUILD !== '1') return [];
    if (!config.outsideUrl) return [];
    if (!user.userId) await new Promise<void>((resolve) => onIdentified.push(resolve));
    const { userId = '' } = user;
    const response = await fetch(`${config.outsideUrl}/inApp?${new URLSearchParams({ userId })}`);
    const { inAppMessages } = await response.json();
    // Another user may have signed in meanwhile.
    if (user.userId !== userId || !inAppMessages?.length) return [];
    const { dueMessages } = await import('./dueMessages');
    return dueMessages(inAppMessages, ({ messageId }, name, details) =>
      reportCall('marketing', name, { messageId, ...details }),
    );
  },
};
