import { bytesToHex } from '@noble/ciphers/utils.js';
import { askPerson } from '../prompt/askPerson';
import { randomBytes } from '../random';
import type { NotificationPermission, PushMessage } from './types';

type Listener = (message: PushMessage) => void;

const listeners = { message: new Set<Listener>(), push: new Set<Listener>(), local: new Set<Listener>() };
const trays = new Map<string, HTMLElement>();
let permission: NotificationPermission = { status: 'denied' };
let token = '';

function listen(kind: keyof typeof listeners, listener: Listener): () => void {
  listeners[kind].add(listener);
  return () => listeners[kind].delete(listener);
}

/** Plays the push service: a message arrives in front, or was pressed while the app was away. */
export function deliver(message: PushMessage, isPressed = false): void {
  for (const listener of listeners[isPressed ? 'push' : 'message']) listener(message);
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
    token ||= bytesToHex(randomBytes(16));
    return token;
  },
  async deleteToken(): Promise<void> {
    token = '';
  },

  onMessage: (listener: Listener): (() => void) => listen('message', listener),
  onPressed: (kind: 'push' | 'local', listener: Listener): (() => void) => listen(kind, listener),
  getInitialMessage: async (): Promise<PushMessage | null> => null,

  async present({ notification, data }: PushMessage, color: string): Promise<void> {
    const id = bytesToHex(randomBytes(8));
    const button = document.createElement('button');
    button.textContent = `${notification?.title}\n${notification?.body}`;
    button.style.cssText = `position:fixed;top:12px;left:12px;right:12px;z-index:9;padding:14px 16px;border:0;border-left:4px solid ${color};border-radius:12px;background:#fff;box-shadow:0 8px 30px #0003;text-align:left;font:14px/1.4 system-ui;white-space:pre-line`;
    button.onclick = () => {
      for (const listener of listeners.local) listener({ id, notification, data });
    };
    document.body.append(button);
    trays.set(id, button);
  },
  async dismiss(id: string): Promise<void> {
    trays.get(id)?.remove();
    trays.delete(id);
  },
};
