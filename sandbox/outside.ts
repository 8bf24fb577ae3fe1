// Simulates the outside services whose SDKs browsers don't load: records the calls to them, and sends push messages.
import { randomUUID } from 'node:crypto';
import { examplePage } from './content/inAppMessage';

const MAX_RECORDED = 5000;
/** Shorter than the time after which browsers and proxies give up a request. */
const WAIT_MS = 25_000;

interface ServiceCall {
  service: string;
  call: string;
  details: unknown[];
}

export interface PushMessage {
  notification?: { title: string; body: string };
  data?: Record<string, unknown>;
  /** The message arrived while the app was closed, and the user has opened it. */
  isPressed?: boolean;
}

/** A message inside the app, in the format of the marketing service. */
interface InAppMessage {
  userId: string;
  messageId: string;
  [field: string]: unknown;
}

let recorded: ServiceCall[] = [];
let inAppMessages: InAppMessage[] = [];
const waiting = new Map<string, (message?: PushMessage) => void>();
const undelivered = new Map<string, PushMessage[]>();
const installed = new Set<string>();

export function recordCalls(calls: ServiceCall[]): void {
  recorded = [...recorded, ...calls].slice(-MAX_RECORDED);
  for (const { call, details } of calls) {
    if (call !== 'inAppConsume') continue;
    const { messageId } = details[0] as InAppMessage;
    inAppMessages = inAppMessages.filter((message) => message.messageId !== messageId);
  }
}
export const recordedCalls = (service: string | null): ServiceCall[] =>
  service ? recorded.filter((entry) => entry.service === service) : recorded;
export const resetOutside = (): void => {
  recorded = [];
  inAppMessages = [];
  undelivered.clear();
};

/** The messages that the app of this user may show. They stay until it reports that it has shown them. */
export const inAppMessagesFor = (userId: string | null) =>
  inAppMessages.filter((message) => message.userId === userId).map(({ userId: _, ...message }) => message);

/** Without its own `content`, the message has the page of the example. */
export function addInAppMessage(userId: string, fields: Record<string, unknown>): InAppMessage {
  const message = { messageId: randomUUID(), content: { html: examplePage }, ...fields, userId };
  inAppMessages.push(message);
  return message;
}

/** Waits for the next message to an installed app. Returns `undefined` if none arrives in time. */
export function nextMessage(token: string): Promise<PushMessage | undefined> {
  installed.add(token);
  const message = undelivered.get(token)?.shift();
  if (message) return Promise.resolve(message);
  return new Promise((resolve) => {
    const timer = setTimeout(() => done(), WAIT_MS);
    const done = (next?: PushMessage) => {
      clearTimeout(timer);
      if (waiting.get(token) === done) waiting.delete(token);
      resolve(next);
    };
    waiting.get(token)?.();
    waiting.set(token, done);
  });
}

/** Sends a message to one installed app or to all of them. Returns their number. */
export function push(message: PushMessage, token?: string): number {
  const tokens = token ? [token] : [...installed];
  for (const to of tokens) {
    const deliver = waiting.get(to);
    if (deliver) deliver(message);
    else undelivered.set(to, [...(undelivered.get(to) ?? []), message]);
  }
  return tokens.length;
}
