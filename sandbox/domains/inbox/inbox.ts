import { steady } from '../../money/history';
import { type Message, takeMessages } from '../../money/messages';
import type { Owner } from '../../money/owner';
import type { Person } from '../../people/person';
import { DAY } from '../../time';

interface Notification extends Message {
  _id: string;
  sentAt: string;
  status: 'unread' | 'read';
}

const HISTORY_DAYS = 180;

/**
 * Messages that every user gets regularly: `first` is how many days ago the latest one was, `every` the days between
 * them.
 */
const regular: (Message & { first: number; every: number })[] = [
  {
    first: 0.1,
    every: 7,
    url: 'kivo://budget',
    title: 'Your week in money',
    body: 'See what came in, what went out and which bills are due next.',
  },
  {
    first: 5,
    every: 30,
    url: 'kivo://transactions',
    title: 'Your monthly statement',
    body: 'All transactions of last month are in one place.',
  },
];

const payday: Message = {
  title: 'Payday is near',
  body: 'Your next paycheck should arrive within two days.',
};

/** How many days ago the user was paid. */
const paydaysOf = ({ money }: Pick<Person, 'money'>): number[] =>
  [money?.history ?? steady]
    .flat()
    .flatMap(({ transactions }) => transactions)
    .filter(([, cents, , category]) => cents > 0 && category === 'Income')
    .map(([daysAgo]) => daysAgo);

const inboxes = new WeakMap<Owner, Notification[]>();

/** Users with unread messages get half a year of past messages. New users start with none. */
function historyOf(person: Owner & Pick<Person, 'messages' | 'money'>, now: number): Notification[] {
  const { detail, messages = [] } = person;
  const unread = Number(detail.unreadNotificationCount) || 0;
  if (!unread) return [];
  const individual = messages.map((message, days) => ({ message, sentAt: now - (days + 0.02) * DAY }));
  return regular
    .flatMap(({ first, every, ...message }) =>
      Array.from({ length: Math.ceil((HISTORY_DAYS - first) / every) }, (_, time) => ({
        message,
        sentAt: now - (first + time * every) * DAY,
      })),
    )
    .concat(paydaysOf(person).map((days) => ({ message: payday, sentAt: now - (days + 2) * DAY })))
    .concat(individual)
    .sort((a, b) => b.sentAt - a.sentAt)
    .map(({ message, sentAt }, index, all) => ({
      _id: `note-${all.length - index}`,
      ...message,
      sentAt: new Date(sentAt).toISOString(),
      status: index < unread ? 'unread' : 'read',
    }));
}

/** Latest first. Adds the messages whose time has come. */
export function inboxOf(person: Owner, now: number): Notification[] {
  const inbox = inboxes.get(person) ?? historyOf(person, now);
  inboxes.set(person, inbox);
  for (const { at, message } of takeMessages(person, now)) notify(person, at, message);
  return inbox;
}

const updateUnreadCount = (person: Owner, inbox: Notification[]) => {
  person.detail.unreadNotificationCount = inbox.filter(({ status }) => status === 'unread').length;
};

export function notify(person: Owner, now: number, message: Message): void {
  const inbox = inboxOf(person, now);
  const sentAt = new Date(now).toISOString();
  // This message can be older than others, because the sandbox only finds out what is due at the user's next request.
  const newer = inbox.filter((other) => other.sentAt > sentAt).length;
  inbox.splice(newer, 0, { _id: `note-${inbox.length + 1}`, ...message, sentAt, status: 'unread' });
  updateUnreadCount(person, inbox);
}

export function markRead(person: Owner, now: number): void {
  const inbox = inboxOf(person, now);
  for (const notification of inbox) notification.status = 'read';
  updateUnreadCount(person, inbox);
}
