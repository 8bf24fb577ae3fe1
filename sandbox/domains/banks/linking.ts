import { randomUUID } from 'node:crypto';
import { type Context, caller, type Input, open } from '../../context';
import { banks } from '../../money/banks';
import { link, setConnectionStatus } from '../../money/links';

import { accountOf, type Connection } from '../../money/wallet';
import { Refusal } from '../../refusal';

interface BankLink {
  platform: string;
  deviceUid: string;
  publicToken: string;
  accounts: { id: string }[];
  institution: { id: string };
}

const newToken = () => ({ linkToken: `link-sandbox-${randomUUID()}` });

/** Good for one account that was chosen, and once. */
const PUBLIC_TOKEN = /^public-link-sandbox-./;
const spent = new Set<string>();

/** Which connection a link token renews. */
const renewals = new Map<string, Connection>();

/** The banks to choose from: all, or the one that a token renews. */
export function banksFor(linkToken: string) {
  const connection = renewals.get(linkToken);
  return banks
    .filter(({ id }) => !connection || id === connection.institutionId)
    .map(({ id, name, accounts }) => ({ id, name, accounts }));
}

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

  addAccount({ input }: Input<BankLink>, context: Context) {
    const state = open(context);
    const { publicToken = '', accounts = [], institution } = input ?? {};
    const bank = banks.find(({ id }) => id === institution?.id);
    const chosen = bank?.accounts.filter(({ id }) => accounts.some((account) => account.id === id));
    if (!bank || !chosen?.length || !PUBLIC_TOKEN.test(publicToken) || spent.has(publicToken))
      throw new Refusal('No account was chosen');
    spent.add(publicToken);
    const [code, message = ''] = bank.refusal ?? [];
    if (code) throw new Refusal(message, code);
    // A connection that its bank has ended makes room for a new one.
    const isEnded = state.wallet.connections.some(
      ({ institutionId, status }) => institutionId === bank.id && status === 'invalid',
    );
    const isKnown = ({ id }: { id: string }) =>
      !isEnded && state.wallet.accounts.some((linked) => linked.id === accountOf(state.person, id));
    if (chosen.some(isKnown)) throw new Refusal('This account is linked already.', 'ACCOUNT_ALREADY_LINKED');
    link(state, { ...bank, accounts: chosen });
    return { success: true };
  },
};
