import { randomUUID } from 'node:crypto';
import { type Context, caller, type Input } from '../../context';
import { Refusal } from '../../refusal';

interface BankLink {
  platform: string;
  deviceUid: string;
  publicToken: string;
  accounts: unknown[];
}

const newToken = () => ({ linkToken: `link-sandbox-${randomUUID()}` });

export const banks = {
  getPreLinkToken({ input }: Input<BankLink>) {
    if (!input?.deviceUid) throw new Refusal('Unknown device');
    return newToken();
  },
  getLinkToken(_: unknown, context: Context) {
    caller(context);
    return newToken();
  },
  getPlaidLinkTokenForUpdate(_: unknown, context: Context) {
    caller(context);
    return newToken();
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
  addAccount() {
    throw new Refusal('Banks can’t be linked yet.');
  },
  updatePlaidReauthStatus(_: unknown, context: Context) {
    caller(context);
    return { success: true };
  },
};
