import { randomUUID } from 'node:crypto';
import type { Context, Input } from '../../context';
import { Refusal } from '../../refusal';

interface BankLink {
  platform: string;
  deviceUid: string;
  publicToken: string;
  accounts: unknown[];
}

export const banks = {
  getPreLinkToken({ input }: Input<BankLink>) {
    if (!input?.deviceUid) throw new Refusal('Unknown device');
    return { linkToken: `link-sandbox-${randomUUID()}` };
  },

  /** Remembers an account before its owner is let in: by the session, else by the phone that it was linked on. */
  preLinkAccount({ input }: Input<BankLink>, { world, token }: Context) {
    const { deviceUid = '', publicToken, accounts } = input ?? {};
    if (!publicToken || !accounts?.length) throw new Refusal('No account was chosen');
    const person = world.personOf(token) ?? world.people.find(({ devices }) => devices.has(deviceUid));
    if (!person) throw new Refusal('Unknown device');
    person.detail.checkingAccountsPreLinked = accounts.length;
    return { success: true };
  },
};
