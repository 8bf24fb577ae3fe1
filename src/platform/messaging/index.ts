import {
  AndroidImportance,
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  dismissNotificationAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  type Notification,
  type NotificationPermissionsStatus,
  requestPermissionsAsync,
  scheduleNotificationAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { deviceToken } from './deviceToken';
import type { NotificationPermission, PushMessage } from './types';

/** Marks the notifications that the app itself shows for a message that arrived in front. */
const LOCAL = 'kivoLocal';
const CHANNEL = 'kivoDefaultChannel';

const permission = ({ granted, canAskAgain }: NotificationPermissionsStatus): NotificationPermission => ({
  status: granted ? 'granted' : canAskAgain ? 'denied' : 'blocked',
});

const messageOf = ({ request: { identifier, content, trigger } }: Notification): PushMessage => ({
  id: identifier,
  notification: { title: content.title, body: content.body },
  // What a message from outside carries, iOS gives only here.
  data: (trigger && 'payload' in trigger && trigger.payload) || content.data,
});

const isLocal = (message: PushMessage) => message.data?.[LOCAL] === true;

// The system shows nothing by itself while the app is in front; the app's own notifications do appear.
setNotificationHandler({
  handleNotification: async (notification) => {
    const isShown = isLocal(messageOf(notification));
    return {
      shouldShowBanner: isShown,
      shouldShowList: isShown,
      shouldPlaySound: isShown,
      shouldSetBadge: false,
    };
  },
});

let initial: PushMessage | null = null;

export const messaging = {
  checkPermission: async (): Promise<NotificationPermission> => permission(await getPermissionsAsync()),
  requestPermission: async (): Promise<NotificationPermission> =>
    permission(await requestPermissionsAsync({ ios: { allowAlert: true, allowSound: true } })),

  getToken: deviceToken.get,
  deleteToken: deviceToken.forget,

  /** A message that arrives while the app is in front. */
  onMessage(listener: (message: PushMessage) => void): () => void {
    const subscription = addNotificationReceivedListener((notification) => {
      const message = messageOf(notification);
      if (!isLocal(message)) listener(message);
    });
    return () => subscription.remove();
  },
  /** A message or a notification of the app's own that was pressed. */
  onPressed(kind: 'push' | 'local', listener: (message: PushMessage) => void): () => void {
    const subscription = addNotificationResponseReceivedListener(({ notification }) => {
      const message = messageOf(notification);
      if (isLocal(message) === (kind === 'local')) listener(message);
    });
    return () => subscription.remove();
  },
  /** No phone on which the app shows its own notifications tells when one is swept away. */
  onDismissed:
    (_listener: (message: PushMessage) => void): (() => void) =>
    () =>
      undefined,
  /** The message that launched the app, or a later one that was pressed while it still started. */
  async getInitialMessage(): Promise<PushMessage | null> {
    const response = getLastNotificationResponse();
    if (response) initial = messageOf(response.notification);
    // A restart of the app's code must not open it again.
    clearLastNotificationResponse();
    return initial;
  },

  async present({ notification, data }: PushMessage, color: string): Promise<void> {
    await setNotificationChannelAsync(CHANNEL, {
      name: 'General',
      importance: AndroidImportance.HIGH,
      sound: 'appear',
    });
    await scheduleNotificationAsync({
      content: {
        title: notification?.title,
        body: notification?.body,
        data: { ...data, [LOCAL]: true },
        color,
      },
      trigger: { channelId: CHANNEL },
    });
  },
  dismiss: (id: string): Promise<void> => dismissNotificationAsync(id),
  /** Also what the system itself has shown for the app. */
  dismissAll: (): Promise<void> => dismissAllNotificationsAsync(),
};
