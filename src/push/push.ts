import { AppState } from 'react-native';
import { colors } from '../constants/tokens';
import { MarketingAutomationSuite } from '../identity/MarketingAutomationSuite';
import { onConnectivity } from '../platform/connectivity';
import { appPlatform } from '../platform/device';
import { messaging } from '../platform/messaging';
import type { PushMessage } from '../platform/messaging/types';
import { openLink } from '../services/openLink';
import { stores } from '../stores/stores';
import { within } from '../utils/within';

interface MarketingPayload {
  campaignId?: string;
  templateId?: string;
  messageId?: string;
  defaultAction?: { type?: string; data?: string };
}

export const checkNotificationPermissions = messaging.checkPermission;
export const requestNotificationPermissions = messaging.requestPermission;

/** Signing in doesn't wait for the push service longer than this. */
const TOKEN_MS = 5000;

let forgetting: Promise<void> | undefined;

/** Once at a time: a second one would take the next person's new token. */
function forgetToken(): Promise<void> {
  const { settings } = stores;
  settings.setIsPushTokenLeft(true);
  forgetting ??= messaging
    .deleteToken()
    .then(() => settings.setIsPushTokenLeft(false))
    .finally(() => {
      forgetting = undefined;
    });
  return forgetting;
}

export async function getToken(): Promise<string> {
  const token = await within(TOKEN_MS, async () => {
    if (stores.settings.isPushTokenLeft) await forgetToken();
    return messaging.getToken();
  });
  if (!token) throw new Error('The push service gave no token');
  return token;
}

/**
 * Hears what people do with the notifications that the app showed itself. Both handles end their half: what happens
 * while the app is in front, and what happens while it is away.
 */
export function listenForegroundAndBackgroundNotificationEvents(
  onPress?: (message: PushMessage, tapped: true) => void,
  onDismiss?: (message: PushMessage) => void,
) {
  const listen = (inFront: boolean) => {
    const isMine = () => (AppState.currentState === 'active') === inFront;
    const stops = [
      messaging.onPressed('local', (message) => {
        if (!message.id || !isMine()) return;
        messaging.dismiss(message.id).catch(() => undefined);
        onPress?.(message, true);
      }),
      messaging.onDismissed((message) => {
        if (isMine()) onDismiss?.(message);
      }),
    ];
    return () => {
      for (const stop of stops) stop();
    };
  };
  return { foregroundEventListener: listen(true), backgroundEventListener: listen(false) };
}

let stopForegroundListener: (() => void) | undefined;

/**
 * After this, presses on notifications in the open app do nothing until the next launch. Those that still stand tell of
 * whoever has left: they go too.
 */
export async function deleteToken(): Promise<void> {
  stopForegroundListener?.();
  stopForegroundListener = undefined;
  messaging.dismissAll().catch(() => undefined);
  await forgetToken();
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
  if (title && body) await messaging.present(message, colors.primary);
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
    openLink(defaultAction.data);
  }
}

let isInstalled = false;

/** Installed once a run, however often start-up runs. */
export async function setPushNotificationHandlers(): Promise<void> {
  if (isInstalled) return;
  isInstalled = true;
  // The system itself would go on showing messages to somebody who has signed out.
  if (stores.settings.isPushTokenLeft) deleteToken().catch(() => undefined);
  onConnectivity((isOnline) => {
    // A try that began offline may still be under way, and fail.
    if (isOnline && stores.settings.isPushTokenLeft)
      forgetToken()
        .catch(forgetToken)
        .catch(() => undefined);
  });
  messaging.onMessage((message) => pushNotificationOnTapHandler(message));
  messaging.onPressed('push', (message) => pushNotificationOnTapHandler(message, true));
  const listeners = listenForegroundAndBackgroundNotificationEvents(pushNotificationOnTapHandler);
  stopForegroundListener = listeners.foregroundEventListener;
  const launched = await messaging.getInitialMessage();
  if (launched) pushNotificationOnTapHandler(launched, true);
}
