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

/** The bank's login page returns these tokens. Each one links accounts only once. */
const PUBLIC_TOKEN = /^public-link-sandbox-./;
const usedTokens = new Set<string>();

/** Connections that users are signing in to again, by link token. */
const renewals = new Map<string, Connection>();

/** The banks that the login page offers: all of them, or only the one that the token was created for. */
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
    if (connection.status === 'invalid') throw new Refusal('Please link this bank again.');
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

  /** Called before sign-in is complete, so the user is found by the session or else by the phone. */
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
    if (!bank || !chosen?.length || !PUBLIC_TOKEN.test(publicToken) || usedTokens.has(publicToken))
      throw new Refusal('No account was chosen');
    usedTokens.add(publicToken);
    const [code, message = ''] = bank.refusal ?? [];
    if (code) throw new Refusal(message, code);
    // After the bank has revoked a connection, the same accounts can be linked again.
    const isRevoked = state.wallet.connections.some(
      ({ institutionId, status }) => institutionId === bank.id && status === 'invalid',
    );
    const isLinked = ({ id }: { id: string }) =>
      !isRevoked && state.wallet.accounts.some((linked) => linked.id === accountOf(state.person, id));
    if (chosen.some(isLinked)) throw new Refusal('This account is linked already.', 'ACCOUNT_ALREADY_LINKED');
    link(state, { ...bank, accounts: chosen });
    return { success: true };
  },
};
