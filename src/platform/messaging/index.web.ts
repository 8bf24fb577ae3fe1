import { bytesToHex } from '@noble/ciphers/utils.js';
import { config } from '../../config/config';
import { isConnected } from '../connectivity';
import { askUser } from '../prompt/askUser';
import { randomBytes } from '../random';
import { showInTray } from './tray';
import type { NotificationPermission, PushMessage } from './types';

type Listener = (message: PushMessage) => void;

const RETRY_MS = 3000;

const listeners = {
  message: new Set<Listener>(),
  push: new Set<Listener>(),
  local: new Set<Listener>(),
  dismissed: new Set<Listener>(),
};
const visibleCards = new Map<string, HTMLElement>();
let permission: NotificationPermission = { status: 'denied' };
let token = '';

function listen(kind: keyof typeof listeners, listener: Listener): () => void {
  listeners[kind].add(listener);
  return () => listeners[kind].delete(listener);
}

function notifyAll(kind: keyof typeof listeners, message: PushMessage) {
  for (const listener of listeners[kind]) listener(message);
}

/** Long-polls the sandbox, which simulates the push service, until the token changes. */
async function receive(receivingToken: string) {
  while (config.outsideUrl && token === receivingToken) {
    try {
      if (!(await isConnected())) throw new Error('Offline');
      const response = await fetch(`${config.outsideUrl}/messages?token=${receivingToken}`);
      if (response.status !== 200 || token !== receivingToken) continue;
      const { isPressed, ...message } = (await response.json()) as PushMessage & { isPressed?: boolean };
      notifyAll(isPressed ? 'push' : 'message', message);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
    }
  }
}

/** Browsers only receive messages while the page is open. Notifications are shown inside the page. */
export const messaging = {
  checkPermission: async (): Promise<NotificationPermission> => permission,
  async requestPermission(): Promise<NotificationPermission> {
    if (permission.status !== 'denied') return permission;
    const isAllowed = await askUser({
      title: '“Kivo” would like to send you notifications',
      accept: 'Allow',
      refuse: 'Don’t allow',
    });
    permission = { status: isAllowed ? 'granted' : 'blocked' };
    return permission;
  },

  async getToken(): Promise<string> {
    if (!token) {
      token = bytesToHex(randomBytes(16));
      receive(token);
    }
    return token;
  },
  async deleteToken(): Promise<void> {
    token = '';
  },

  onMessage(listener: Listener): () => void {
    // Phones have a token from the first start on.
    messaging.getToken();
    return listen('message', listener);
  },
  onPressed: (kind: 'push' | 'local', listener: Listener): (() => void) => listen(kind, listener),
  onDismissed: (listener: Listener): (() => void) => listen('dismissed', listener),
  getInitialMessage: async (): Promise<PushMessage | null> => null,

  async present({ notification, data }: PushMessage, color: string): Promise<void> {
    const message = { id: bytesToHex(randomBytes(8)), notification, data };
    const card = showInTray(
      message,
      color,
      () => notifyAll('local', message),
      () => {
        messaging.dismiss(message.id);
        notifyAll('dismissed', message);
      },
    );
    visibleCards.set(message.id, card);
  },
  async dismiss(id: string): Promise<void> {
    visibleCards.get(id)?.remove();
    visibleCards.delete(id);
  },
  async dismissAll(): Promise<void> {
    for (const id of [...visibleCards.keys()]) messaging.dismiss(id);
  },
};
