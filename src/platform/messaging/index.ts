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

/** Marks notifications that the app shows itself, for messages that arrived while it was in front. */
const LOCAL_KEY = 'kivoLocal';
const CHANNEL = 'kivoDefaultChannel';

const permission = ({ granted, canAskAgain }: NotificationPermissionsStatus): NotificationPermission => ({
  status: granted ? 'granted' : canAskAgain ? 'denied' : 'blocked',
});

const messageOf = ({ request: { identifier, content, trigger } }: Notification): PushMessage => ({
  id: identifier,
  notification: { title: content.title, body: content.body },
  // On iOS, the data of push messages is only in `payload`.
  data: (trigger && 'payload' in trigger && trigger.payload) || content.data,
});

const isLocal = (message: PushMessage) => message.data?.[LOCAL_KEY] === true;

// While the app is in front, the system shows no push messages. Only the app's own notifications appear.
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

  /** Called for messages that arrive while the app is in front. */
  onMessage(listener: (message: PushMessage) => void): () => void {
    const subscription = addNotificationReceivedListener((notification) => {
      const message = messageOf(notification);
      if (!isLocal(message)) listener(message);
    });
    return () => subscription.remove();
  },
  /** Called when the user taps a push message, or a notification that the app has shown itself. */
  onPressed(kind: 'push' | 'local', listener: (message: PushMessage) => void): () => void {
    const subscription = addNotificationResponseReceivedListener(({ notification }) => {
      const message = messageOf(notification);
      if (isLocal(message) === (kind === 'local')) listener(message);
    });
    return () => subscription.remove();
  },
  /** Never called: phones don't report that a notification was dismissed. */
  onDismissed:
    (_listener: (message: PushMessage) => void): (() => void) =>
    () =>
      undefined,
  /** The message that started the app, or one that the user has tapped while it was starting. */
  async getInitialMessage(): Promise<PushMessage | null> {
    const response = getLastNotificationResponse();
    if (response) initial = messageOf(response.notification);
    // Otherwise it would be opened again when the app's code restarts.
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
        data: { ...data, [LOCAL_KEY]: true },
        color,
      },
      trigger: { channelId: CHANNEL },
    });
  },
  dismiss: (id: string): Promise<void> => dismissNotificationAsync(id),
  /** Also removes notifications that the system has shown for the app. */
  dismissAll: (): Promise<void> => dismissAllNotificationsAsync(),
};
