import { randomUUID } from 'node:crypto';
import { type Context, caller, type Input } from '../../context';
import { setConnectionStatus } from '../../money/links';
import { open } from '../../money/open';
import type { Connection } from '../../money/wallet';
import { Refusal } from '../../refusal';

interface BankLink {
  platform: string;
  deviceUid: string;
  publicToken: string;
  accounts: unknown[];
}

const newToken = () => ({ linkToken: `link-sandbox-${randomUUID()}` });

/** Which connection a link token renews. */
const renewals = new Map<string, Connection>();

export const linking = {
  getPreLinkToken({ input }: Input<BankLink>) {
    if (!input?.deviceUid) throw new Refusal('Unknown device');
    return newToken();
  },
  getLinkToken(_: unknown, context: Context) {
    caller(context);
    return newToken();
  },
  getPlaidLinkTokenForUpdate({ input }: Input<{ accessToken: string }>, context: Context) {
    const { connections } = open(context).wallet;
    const connection = connections.find(({ accessToken }) => accessToken === input?.accessToken);
    if (!connection) throw new Refusal('This bank is not linked.');
    if (connection.status === 'invalid') throw new Refusal('Please link this bank anew.');
    const token = newToken();
    renewals.set(token.linkToken, connection);
    return token;
  },
  updatePlaidReauthStatus({ input }: Input<{ linkToken: string }>, context: Context) {
    const state = open(context);
    const connection = renewals.get(input?.linkToken ?? '');
    if (!connection || !state.wallet.connections.includes(connection))
      throw new Refusal('This link is not known.');
    renewals.delete(input?.linkToken ?? '');
    setConnectionStatus(state, connection, 'active');
    return { success: true };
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
};
