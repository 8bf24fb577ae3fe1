import type { MonitoredData } from '../../operations/protectionResponses';
import type { UserDetail } from '../../operations/user';

interface Value {
  text: string;
  /** A bank's logo. */
  icon?: string;
  /** The input of the request that registers the value. */
  data: Record<string, unknown>;
}

export interface SetUpItem {
  type: 'Address' | 'Emails';
  values: Value[];
}

/** The address and the email in the user's profile, if data of that kind is monitored. */
export function setUpItems(monitored: MonitoredData, user: Partial<UserDetail>): SetUpItem[] {
  const { address1, address2, city, state, zipCode, email, firstName, lastName } = user;
  const name = { firstName, lastName };
  const items: SetUpItem[] = [];
  if (monitored.address?.length) {
    const parts = [address1, address2, city, `${state ?? ''} ${zipCode ?? ''}`];
    const text = parts.map((part) => part ?? '').join(', ');
    const data = { param: 'address', address1, address2, city, state, zip: zipCode, ...name };
    items.push({ type: 'Address', values: [{ text: text.replace(/,\s*,/, ','), data }] });
  }
  if (monitored.emailAddress?.length) {
    const data = { param: 'email', emailAddress: email, ...name };
    items.push({ type: 'Emails', values: [{ text: email ?? '', data }] });
  }
  return items;
}
