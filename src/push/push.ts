import { MarketingAutomationSuite } from '../identity/MarketingAutomationSuite';
import { appPlatform } from '../platform/device';
import { links } from '../platform/links';
import { messaging } from '../platform/messaging';
import type { PushMessage } from '../platform/messaging/types';

interface MarketingPayload {
  campaignId?: string;
  templateId?: string;
  messageId?: string;
  defaultAction?: { type?: string; data?: string };
}

export const checkNotificationPermissions = messaging.checkPermission;
export const requestNotificationPermissions = messaging.requestPermission;
export const getToken = messaging.getToken;

let stopListening: (() => void) | undefined;

/** After this, presses on notifications that the app showed itself do nothing until the next launch. */
export async function deleteToken(): Promise<void> {
  stopListening?.();
  stopListening = undefined;
  await messaging.deleteToken();
}

/** The marketing part of a message, as a record or as its JSON text. */
function marketingPayload(itbl: unknown): MarketingPayload {
  if (typeof itbl !== 'string') return (itbl as MarketingPayload) ?? {};
  try {
    return JSON.parse(itbl) ?? {};
  } catch {
    return {};
  }
}

/** Shows a message that arrived while the app was in front. */
export async function presentLocalNotification(message: PushMessage): Promise<void> {
  const { title, body } = message.notification ?? {};
  if (title && body) await messaging.present(message, '#000000');
}

export function pushNotificationOnTapHandler(message: PushMessage, tapped = false): void {
  if (!tapped) {
    if (appPlatform === 'android') presentLocalNotification(message).catch(() => undefined);
    return;
  }
  const { campaignId, templateId, messageId, defaultAction } = marketingPayload(message.data?.itbl);
  if (campaignId && templateId && messageId) {
    MarketingAutomationSuite.trackPushOpenWithCampaignId(campaignId, templateId, messageId, true);
  }
  if (defaultAction?.type === 'openUrl' && defaultAction.data) {
    links.open(defaultAction.data).catch(() => undefined);
  }
}

let isInstalled = false;

/** Installed once a run, however often start-up runs. */
export async function setPushNotificationHandlers(): Promise<void> {
  if (isInstalled) return;
  isInstalled = true;
  messaging.onMessage((message) => pushNotificationOnTapHandler(message));
  messaging.onPressed('push', (message) => pushNotificationOnTapHandler(message, true));
  stopListening = messaging.onPressed('local', (message) => {
    if (!message.id) return;
    messaging.dismiss(message.id).catch(() => undefined);
    pushNotificationOnTapHandler(message, true);
  });
  const launched = await messaging.getInitialMessage();
  if (launched) pushNotificationOnTapHandler(launched, true);
}
