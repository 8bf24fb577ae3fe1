import type { Person } from '../../people/person';
import type { World } from '../../world';
import { type Read, readItem, type Sent } from './kinds';

type Item = Read & { id: string };

interface Alert {
  id: string;
  item: Item;
  kind: string;
  title: string;
  isSeen: boolean;
  createdAt: string;
  record: Record<string, unknown>;
}

/** What the search finds about new data, by its group. */
const findings: Record<string, Pick<Alert, 'kind' | 'title' | 'record'>> = {
  address: {
    kind: 'COA',
    title: 'A change of this address was asked for',
    record: { requestType: 'Temporary', newCity: 'Reno, NV', reportedBy: 'Postal records' },
  },
  emailAddress: {
    kind: 'Darkweb',
    title: 'Found in a stolen customer list',
    record: {
      source: 'Northgate Games',
      breachDate: '2024-08-14',
      exposedData: 'E-mail address, password, birth date and shipping address',
      // The app shows texts only.
      timesFound: '3',
    },
  },
  phoneNumber: {
    kind: 'PIM',
    title: 'Offered for sale in a forum',
    record: { source: 'Forum post', exposedData: 'Phone number, full name' },
  },
  ssn: {
    kind: 'SSN',
    title: 'Used together with another name',
    record: { nameOnRecord: 'J. Doe', reportedBy: 'Court records' },
  },
};

/** What is monitored for one person, and what was found about it. */
export class Protection {
  private items: Item[] = [];
  /** The newest first. */
  alerts: Alert[] = [];
  private added = 0;

  /** It begins with what the person's profile holds, unless their story has other data. */
  constructor({ detail, watched }: Person, world: World) {
    const { address1, address2, city, state, zipCode, email, phoneNumber } = detail;
    const profile = [
      { param: 'address', address1, address2, city, state, zip: zipCode },
      { param: 'email', emailAddress: email },
      { param: 'phone', phoneNumber },
    ];
    const { data = profile, alertsRead = 0 } = watched ?? {};
    for (const sent of data) {
      const read = readItem(sent as Sent, world);
      if (read) this.add(read, world.now());
    }
    for (const alert of this.alerts.slice(this.alerts.length - alertsRead)) alert.isSeen = true;
  }

  /** Answers what was found about it. Data that is monitored already stays as it is. */
  add(read: Read, now: number): Alert | undefined {
    if (this.items.some(({ mark }) => mark === read.mark)) return undefined;
    this.added += 1;
    const item = { ...read, id: `monitor-${this.added}` };
    this.items.push(item);
    const finding = findings[item.group];
    if (!finding) return undefined;
    const createdAt = new Date(now).toISOString();
    const record = { ...item.shown, ...finding.record };
    const alert = { ...finding, id: `alert-${this.added}`, item, isSeen: false, createdAt, record };
    this.alerts.unshift(alert);
    return alert;
  }

  remove(id: string | undefined): boolean {
    const kept = this.items.filter((item) => item.id !== id);
    const isFound = kept.length < this.items.length;
    this.items = kept;
    return isFound;
  }

  of(group: string): Item[] {
    return this.items.filter((item) => item.group === group);
  }
}

const protections = new WeakMap<Person, Protection>();

export function protectionOf(person: Person, world: World): Protection {
  const protection = protections.get(person) ?? new Protection(person, world);
  protections.set(person, protection);
  return protection;
}
