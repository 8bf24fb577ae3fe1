import { bytesToHex } from '@noble/ciphers/utils.js';
import { config } from '../../config/config';
import { isConnected } from '../connectivity';
import { askPerson } from '../prompt/askPerson';
import { randomBytes } from '../random';
import { showInTray } from './tray';
import type { NotificationPermission, PushMessage } from './types';

type Listener = (message: PushMessage) => void;

const AGAIN_MS = 3000;

const listeners = {
  message: new Set<Listener>(),
  push: new Set<Listener>(),
  local: new Set<Listener>(),
  dismissed: new Set<Listener>(),
};
const shown = new Map<string, HTMLElement>();
let permission: NotificationPermission = { status: 'denied' };
let token = '';

function listen(kind: keyof typeof listeners, listener: Listener): () => void {
  listeners[kind].add(listener);
  return () => listeners[kind].delete(listener);
}

function tellAll(kind: keyof typeof listeners, message: PushMessage) {
  for (const listener of listeners[kind]) listener(message);
}

/** Waits for messages to this token for as long as it is the page's own. The sandbox plays the push service. */
async function receive(own: string) {
  while (config.outsideUrl && token === own) {
    try {
      if (!(await isConnected())) throw new Error('Offline');
      const answer = await fetch(`${config.outsideUrl}/messages?token=${own}`);
      if (answer.status !== 200 || token !== own) continue;
      const { isPressed, ...message } = (await answer.json()) as PushMessage & { isPressed?: boolean };
      tellAll(isPressed ? 'push' : 'message', message);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, AGAIN_MS));
    }
  }
}

/** A page can't receive messages while it is closed; inside it, notifications are shown and pressed for real. */
export const messaging = {
  checkPermission: async (): Promise<NotificationPermission> => permission,
  async requestPermission(): Promise<NotificationPermission> {
    if (permission.status !== 'denied') return permission;
    const isAllowed = await askPerson({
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
    // A phone is known to the push service from its first launch on.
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
      () => tellAll('local', message),
      () => {
        messaging.dismiss(message.id);
        tellAll('dismissed', message);
      },
    );
    shown.set(message.id, card);
  },
  async dismiss(id: string): Promise<void> {
    shown.get(id)?.remove();
    shown.delete(id);
  },
  async dismissAll(): Promise<void> {
    for (const id of [...shown.keys()]) messaging.dismiss(id);
  },
};
