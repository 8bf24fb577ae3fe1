import type { Owner } from './owner';

/** A message from the service in the user's inbox. */
export interface Message {
  /** The app cuts off a title after 26 characters. */
  title?: string;
  body: string;
  /** Opened by a tap on the message. */
  url?: string;
}

interface Scheduled {
  at: number;
  message: Message;
}

const scheduled = new WeakMap<Owner, Scheduled[]>();

/** Puts a message into the user's inbox at this time, which can be in the future. */
export function sendMessage(person: Owner, at: number, message: Message): void {
  scheduled.set(person, [...(scheduled.get(person) ?? []), { at, message }]);
}

/** Removes the messages whose time has come, and returns them. */
export function takeMessages(person: Owner, now: number): Scheduled[] {
  const all = scheduled.get(person) ?? [];
  scheduled.set(
    person,
    all.filter(({ at }) => at > now),
  );
  return all.filter(({ at }) => at <= now);
}
