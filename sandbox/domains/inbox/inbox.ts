import type { Owner } from '../../money/owner';
import type { Message, Person } from '../../people/person';
import { DAY } from '../../time';

interface Notification extends Message {
  _id: string;
  sentAt: string;
  status: 'unread' | 'read';
}

const HISTORY_DAYS = 180;

/** What everybody hears from us again and again: `first` days ago the last time, and `every` so many days. */
const regular: (Message & { first: number; every: number })[] = [
  {
    first: 0.1,
    every: 7,
    url: 'kivo://budget',
    title: 'Your week in money is ready to read',
    body: 'See what came in, what went out and which bills are due next.',
  },
  {
    first: 5,
    every: 30,
    url: 'kivo://transactions',
    title: 'Your monthly statement',
    body: 'All transactions of last month are in one place.',
  },
  { first: 2, every: 15, title: 'Payday is near', body: 'Your next paycheck should arrive within two days.' },
];

const inboxes = new WeakMap<Owner, Notification[]>();

/** Who has unread messages from before has the rest of the history too; new people begin with nothing. */
function historyOf({ detail, messages = [] }: Owner & Pick<Person, 'messages'>, now: number): Notification[] {
  const unread = Number(detail.unreadNotificationCount) || 0;
  if (!unread) return [];
  const own = messages.map((message, days) => ({ message, sentAt: now - (days + 0.02) * DAY }));
  return regular
    .flatMap(({ first, every, ...message }) =>
      Array.from({ length: Math.ceil((HISTORY_DAYS - first) / every) }, (_, time) => ({
        message,
        sentAt: now - (first + time * every) * DAY,
      })),
    )
    .concat(own)
    .sort((a, b) => b.sentAt - a.sentAt)
    .map(({ message, sentAt }, place, all) => ({
      _id: `note-${all.length - place}`,
      ...message,
      sentAt: new Date(sentAt).toISOString(),
      status: place < unread ? 'unread' : 'read',
    }));
}

/** What people want to hear at a later time. */
const reminders = new WeakMap<Owner, (Message & { at: number })[]>();

export function remind(person: Owner, at: number, message: Message): void {
  reminders.set(person, [...(reminders.get(person) ?? []), { ...message, at }]);
}

/** All notifications of a person, the newest first. */
export function inboxOf(person: Owner, now: number): Notification[] {
  const inbox = inboxes.get(person) ?? historyOf(person, now);
  inboxes.set(person, inbox);
  const waiting = reminders.get(person) ?? [];
  reminders.set(
    person,
    waiting.filter(({ at }) => at > now),
  );
  for (const { at, ...message } of waiting.filter((one) => one.at <= now)) notify(person, at, message);
  return inbox;
}

const count = (person: Owner, inbox: Notification[]) => {
  person.detail.unreadNotificationCount = inbox.filter(({ status }) => status === 'unread').length;
};

export function notify(person: Owner, now: number, message: Message): void {
  const inbox = inboxOf(person, now);
  const sentAt = new Date(now).toISOString();
  inbox.unshift({ _id: `note-${inbox.length + 1}`, ...message, sentAt, status: 'unread' });
  count(person, inbox);
}

export function markRead(person: Owner, now: number): void {
  const inbox = inboxOf(person, now);
  for (const notification of inbox) notification.status = 'read';
  count(person, inbox);
}
