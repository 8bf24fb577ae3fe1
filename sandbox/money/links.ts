import { randomUUID } from 'node:crypto';
import { DAY } from '../time';
import { type Bank, historyOf } from './banks';
import { type History, savedUp } from './history';
import { sendMessage } from './messages';
import { type Open, updateCards } from './open';
import { accountOf, type BankAccount, type Connection, WORLD } from './wallet';

/** Books the transactions from before the account was linked. An account that was linked before has them already. */
function bringHistory({ ledger, now }: Open, account: string, { opening, days, transactions }: History) {
  if (ledger.of(account).length) return;
  const kind = 'bank';
  const at = now - days * DAY;
  ledger.move({ kind, from: WORLD, to: account, cents: opening, at, name: 'Opening deposit' });
  for (const [ago, cents, name, category, isRecurring] of [...transactions].sort((a, b) => b[0] - a[0])) {
    const [from, to] = cents > 0 ? [WORLD, account] : [account, WORLD];
    const at = now - ago * DAY;
    ledger.move({ kind, from, to, cents: Math.abs(cents), at, name, category, isRecurring });
  }
}

/**
 * Links a user's accounts at a bank, with their past transactions. Accounts that are already linked stay unchanged. The
 * new connection replaces one that the bank has revoked.
 */
export function link(state: Open, bank: Bank, history = historyOf(bank)) {
  const { wallet, person, now } = state;
  const { id: institutionId, name: bankName, accounts, importMinutes = 0 } = bank;
  wallet.connections = wallet.connections.filter(
    (connection) => connection.institutionId !== institutionId || connection.status !== 'invalid',
  );
  if (!wallet.connections.some((connection) => connection.institutionId === institutionId)) {
    const [itemId, accessToken] = [`item-${randomUUID()}`, `access-${randomUUID()}`];
    const readyAt = now + importMinutes * 60_000;
    wallet.connections.push({
      institutionId,
      name: bankName,
      status: 'active',
      itemId,
      accessToken,
      readyAt,
    });
    // If the import takes long, the app doesn't keep the user waiting, and promises this message.
    if (importMinutes)
      sendMessage(person, readyAt, {
        title: 'Your bank is ready',
        body: `You can use your account at ${bankName} now.`,
        url: 'kivo://bank-accounts-and-cards',
      });
  }
  for (const account of accounts) {
    const id = accountOf(person, account.id);
    if (wallet.accounts.some((linked) => linked.id === id)) continue;
    wallet.accounts.push({ ...account, id, institutionId, bankName, linkedAt: now });
    bringHistory(state, id, account.subtype === 'savings' ? savedUp : history);
  }
  updateAccountStatus(state);
}

/** Removes accounts with their cards, and connections that have no accounts left. */
export function unlink(state: Open, ids: string[]) {
  const { wallet } = state;
  wallet.accounts = wallet.accounts.filter(({ id }) => !ids.includes(id));
  wallet.cards = wallet.cards.filter(({ accountId }) => !ids.includes(accountId));
  wallet.connections = wallet.connections.filter(({ institutionId }) =>
    wallet.accounts.some((account) => account.institutionId === institutionId),
  );
  updateAccountStatus(state);
}

export function setConnectionStatus(state: Open, connection: Connection, status: Connection['status']) {
  connection.status = status;
  updateAccountStatus(state);
}

const isBusy = ({ readyAt }: Connection, now: number) => readyAt > now;

/** Whether a bank's data is still being imported. */
export function isLinking(state: Open): boolean {
  updateAccountStatus(state);
  return state.wallet.connections.some((connection) => isBusy(connection, state.now));
}

/**
 * Updates the account count and the connection status in the user record. If the connections differ, the worst status
 * counts.
 */
function updateAccountStatus(state: Open) {
  const { accounts, connections } = state.wallet;
  const busy = connections.filter((connection) => isBusy(connection, state.now));
  const isRead = ({ institutionId }: BankAccount) =>
    !busy.some((connection) => connection.institutionId === institutionId);
  const has = (expected: Connection['status']) => connections.some(({ status }) => status === expected);
  Object.assign(state.detail, {
    checkingAccountsLinked: accounts.filter(({ subtype }) => subtype === 'checking').length,
    plaidAccountsLinked: accounts.filter(isRead).length,
    plaidStatus: has('invalid')
      ? 'token-revoked'
      : has('inactive')
        ? 'login-required'
        : busy.length
          ? 'initiated'
          : null,
  });
  updateCards(state);
}
