import { applicationId, getIosPushNotificationServiceEnvironmentAsync } from 'expo-application';
import { Platform } from 'react-native';
import { config } from '../../config/config';
import { whenOnline } from '../connectivity/whenOnline';
import { asJson } from '../outside/asJson';
import { OutsideSdk } from '../outside/OutsideSdk';
import type { InAppMessage } from './dueMessages';
import { type PushAttribution, marketing as recorder } from './index.web';

/** Sends a request about the user. */
type Send = (path: string, details: object, method?: 'GET' | 'POST') => Promise<Response>;

const API_URL = 'https://api.iterable.com/api/';

let setApiKey = (_apiKey: string) => {};
const apiKey = new Promise<string>((resolve) => {
  setApiKey = resolve;
});

/** Until the user is known, it keeps the requests. */
let service = new OutsideSdk<Send>();
let user: { userId?: string; email?: string } = {};
let pushToken: string | undefined;
let lastPush: PushAttribution | null = null;

function send(path: string, body: object, to = service) {
  const createdAt = Math.floor(Date.now() / 1000);
  to.call((sendAboutUser) => sendAboutUser(path, { ...body, createdAt }));
}

/** Without this, campaigns couldn't send push messages to this phone. */
async function registerForPush() {
  const current = service;
  const { getDevicePushTokenAsync } = await import('expo-notifications');
  const { type, data } = await getDevicePushTokenAsync();
  const isSandbox =
    type === 'ios' && (await getIosPushNotificationServiceEnvironmentAsync()) === 'development';
  // The user may have signed out meanwhile.
  if (service !== current) return;
  pushToken = String(data);
  const kind =
    type === 'ios'
      ? { platform: isSandbox ? 'APNS_SANDBOX' : 'APNS' }
      : // The service still uses the name of Firebase's predecessor, and has to know that the token is Firebase's.
        { platform: 'GCM', dataFields: { firebaseCompatible: true, tokenRegistrationType: 'FCM' } };
  send('users/registerDeviceToken', {
    preferUserId: true,
    device: { token: pushToken, applicationName: applicationId, ...kind },
  });
}

function setUser(next: typeof user, jwt?: string) {
  if (user.userId || user.email) service = new OutsideSdk();
  user = next;
  service.start(async () => {
    const headers = {
      'Api-Key': await apiKey,
      'Content-Type': 'application/json',
      ...(jwt && { Authorization: `Bearer ${jwt}` }),
    };
    return (path, details, method = 'POST') => {
      const sent = { ...next, ...details };
      const [query, body] = method === 'GET' ? [`?${new URLSearchParams(sent)}`] : ['', JSON.stringify(sent)];
      const request = () => fetch(API_URL + path + query, { method, headers, body });
      // Messages are fetched each time the user comes to Home. If these requests waited for a connection, all of them
      // would be sent at once.
      return method === 'GET' ? request() : whenOnline(request);
    };
  });
  registerForPush().catch(() => undefined);
}

function forgetUser() {
  if (pushToken) send('users/disableDevice', { token: pushToken });
  pushToken = undefined;
  user = {};
  service = new OutsideSdk();
}

/** The same number as in the service's own SDK. */
const MAX_MESSAGES = 100;

/** Waits until the user is known. */
async function fetchMessages(): Promise<InAppMessage[]> {
  const current = service;
  const response = await new Promise<Response>((resolve, reject) =>
    current.call((sendAboutUser) => {
      const platform = Platform.OS === 'ios' ? 'iOS' : 'Android';
      const details = { count: MAX_MESSAGES, platform, packageName: applicationId };
      sendAboutUser('inApp/getMessages', details, 'GET').then(resolve, reject);
    }),
  );
  const { inAppMessages } = await response.json();
  // The user has signed out meanwhile.
  if (service !== current || !inAppMessages?.length) return [];
  const { dueMessages } = await import('./dueMessages');
  return dueMessages(inAppMessages, ({ messageId, saveToInbox = false }, name, details) => {
    const messageContext = { saveToInbox, silentInbox: false, location: 'in-app' };
    send(`events/${name}`, { messageId, messageContext, ...details }, current);
  });
}

/** Sends the service plain requests. Its SDK would take the push messages away from the app. */
const requests: typeof recorder = {
  async initialize(key) {
    setApiKey(key);
    return true;
  },
  setEmail: (email, jwt) => (email ? setUser({ email }, jwt) : forgetUser()),
  setUserId: (userId, jwt) => setUser({ userId }, jwt),
  getUserId: async () => user.userId ?? null,
  trackEvent: (eventName, data) => send('events/track', { eventName, dataFields: asJson(data) }),
  trackPushOpen(push, appAlreadyRunning, dataFields) {
    // The start-up reports the message that has opened the app a second time.
    if (push.messageId === lastPush?.messageId) return;
    lastPush = push;
    send('events/trackPushOpen', {
      campaignId: Number(push.campaignId),
      templateId: Number(push.templateId),
      messageId: push.messageId,
      dataFields: { ...dataFields, appAlreadyRunning },
    });
  },
  getAttributionInfo: async () => lastPush,
  fetchMessages,
};

export const marketing = config.isTestBuild ? recorder : requests;
