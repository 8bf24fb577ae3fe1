import type { Person } from '../../people/person';
import type { World } from '../../world';
import { type NewItem, readItem, type Sent } from './kinds';

type Item = NewItem & { id: string };

interface Alert {
  id: string;
  item: Item;
  kind: string;
  title: string;
  isSeen: boolean;
  createdAt: string;
  record: Record<string, unknown>;
}

/** The alert that new data causes, by the group of the data. */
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
      // Text, because the app doesn't show other types here.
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

/** The monitored data of one user, and the alerts about it. */
export class Protection {
  private items: Item[] = [];
  /** Latest first. */
  alerts: Alert[] = [];
  private count = 0;

  /** Starts with the data of the user's profile, unless the seeded user has other data. */
  constructor({ detail, watched }: Person, world: World) {
    const { address1, address2, city, state, zipCode, email, phoneNumber } = detail;
    const profile = [
      { param: 'address', address1, address2, city, state, zip: zipCode },
      { param: 'email', emailAddress: email },
      { param: 'phone', phoneNumber },
    ];
    const { data = profile, alertsRead = 0 } = watched ?? {};
    for (const sent of data) {
      const item = readItem(sent as Sent, world);
      if (item) this.add(item, world.now());
    }
    for (const alert of this.alerts.slice(this.alerts.length - alertsRead)) alert.isSeen = true;
  }

  /** Returns the alert that the new data causes, if any. Data that is monitored already isn't added again. */
  add(item: NewItem, now: number): Alert | undefined {
    if (this.items.some(({ hash }) => hash === item.hash)) return undefined;
    this.count += 1;
    const monitored = { ...item, id: `monitor-${this.count}` };
    this.items.push(monitored);
    const finding = findings[item.group];
    if (!finding) return undefined;
    const createdAt = new Date(now).toISOString();
    const record = { ...monitored.shown, ...finding.record };
    const alert = {
      ...finding,
      id: `alert-${this.count}`,
      item: monitored,
      isSeen: false,
      createdAt,
      record,
    };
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
