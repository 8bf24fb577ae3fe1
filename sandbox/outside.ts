// Plays the outside services whose kits the app doesn't include: keeps what they are told, and pushes messages.

const KEPT = 5000;
/** Shorter than browsers and proxies wait for an answer. */
const WAIT_MS = 25_000;

interface Told {
  service: string;
  call: string;
  details: unknown[];
}

export interface PushMessage {
  notification?: { title: string; body: string };
  data?: Record<string, unknown>;
  /** It came while the app was away, and the person has pressed it. */
  isPressed?: boolean;
}

let told: Told[] = [];
const waiting = new Map<string, (message?: PushMessage) => void>();
const undelivered = new Map<string, PushMessage[]>();
const installed = new Set<string>();

export const hear = (calls: Told[]): void => {
  told = [...told, ...calls].slice(-KEPT);
};
export const heard = (service: string | null): Told[] =>
  service ? told.filter((entry) => entry.service === service) : told;
export const forget = (): void => {
  told = [];
  undelivered.clear();
};

/** The next message to an installed app; nothing when none comes for a while. */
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

/** Sends a message to one installed app, or to all. */
export function push(message: PushMessage, token?: string): number {
  const tokens = token ? [token] : [...installed];
  for (const to of tokens) {
    const deliver = waiting.get(to);
    if (deliver) deliver(message);
    else undelivered.set(to, [...(undelivered.get(to) ?? []), message]);
  }
  return tokens.length;
}
