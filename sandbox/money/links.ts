import { randomUUID } from 'node:crypto';
import { DAY } from '../time';
import { type Bank, historyOf } from './banks';
import type { History } from './history';
import { notePrimaryCard, type Open } from './open';
import { accountOf, type BankAccount, type Connection, WORLD } from './wallet';

/** What happened in an account before it was linked. Whoever links it once more has brought that already. */
function bringHistory({ ledger, now }: Open, account: string, { opening, days, happenings }: History) {
  if (ledger.of(account).length) return;
  const kind = 'bank';
  const at = now - days * DAY;
  ledger.move({ kind, from: WORLD, to: account, cents: opening, at, name: 'Opening deposit' });
  for (const [ago, cents, name, category, isRecurring] of [...happenings].sort((a, b) => b[0] - a[0])) {
    const [from, to] = cents > 0 ? [WORLD, account] : [account, WORLD];
    const at = now - ago * DAY;
    ledger.move({ kind, from, to, cents: Math.abs(cents), at, name, category, isRecurring });
  }
}

/**
 * Links a person's accounts at a bank, with their past; those that are linked stay as they are. The new connection
 * takes the place of one that the bank has ended.
 */
export function link(state: Open, bank: Bank, history = historyOf(bank)) {
  const { wallet, person, now } = state;
  const { id: institutionId, name: bankName, accounts, busyMinutes = 0 } = bank;
  wallet.connections = wallet.connections.filter(
    (connection) => connection.institutionId !== institutionId || connection.status !== 'invalid',
  );
  if (!wallet.connections.some((connection) => connection.institutionId === institutionId)) {
    const [itemId, accessToken] = [`item-${randomUUID()}`, `access-${randomUUID()}`];
    const readyAt = now + busyMinutes * 60_000;
    wallet.connections.push({
      institutionId,
      name: bankName,
      status: 'active',
      itemId,
      accessToken,
      readyAt,
    });
  }
  for (const account of accounts) {
    const id = accountOf(person, account.id);
    if (wallet.accounts.some((linked) => linked.id === id)) continue;
    wallet.accounts.push({ ...account, id, institutionId, bankName });
    bringHistory(state, id, history);
  }
  noteAccounts(state);
}

/** Lets accounts go, with their cards and with the connections that served nothing else. */
export function unlink(state: Open, ids: string[]) {
  const { wallet } = state;
  wallet.accounts = wallet.accounts.filter(({ id }) => !ids.includes(id));
  wallet.cards = wallet.cards.filter(({ accountId }) => !ids.includes(accountId));
  wallet.connections = wallet.connections.filter(({ institutionId }) =>
    wallet.accounts.some((account) => account.institutionId === institutionId),
  );
  noteAccounts(state);
}

export function setConnectionStatus(state: Open, connection: Connection, status: Connection['status']) {
  connection.status = status;
  noteAccounts(state);
}

const isBusy = ({ readyAt }: Connection, now: number) => readyAt > now;

/** Whether a bank is still being read. */
export function isLinking(state: Open): boolean {
  noteAccounts(state);
  return state.wallet.connections.some((connection) => isBusy(connection, state.now));
}

/** The user record counts the accounts, and names the worst that happened to a connection. */
function noteAccounts(state: Open) {
  const { accounts, connections } = state.wallet;
  const busy = connections.filter((connection) => isBusy(connection, state.now));
  const isRead = ({ institutionId }: BankAccount) =>
    !busy.some((connection) => connection.institutionId === institutionId);
  const has = (wanted: Connection['status']) => connections.some(({ status }) => status === wanted);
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
  notePrimaryCard(state);
}
