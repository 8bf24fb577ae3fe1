import { type Bank, banks } from '../../banks';
import type { World } from '../../world';
import { type History, steady } from './history';
import { type Open, openFor } from './open';
import { accountOf, DAY, WORLD } from './wallet';

/** What happened in an account before it was linked. Whoever links it once more has brought that already. */
function bringHistory({ ledger, now }: Open, account: string, { opening, days, happenings }: History) {
  if (ledger.of(account).length) return;
  const kind = 'bank';
  ledger.move({
    ...{ kind, from: WORLD, to: account, cents: opening, at: now - days * DAY },
    ...{ name: 'Opening deposit', category: 'Transfer' },
  });
  for (const [ago, cents, name, category, isRecurring] of [...happenings].sort((a, b) => b[0] - a[0])) {
    const [from, to] = cents > 0 ? [WORLD, account] : [account, WORLD];
    const at = now - ago * DAY;
    ledger.move({ kind, from, to, cents: Math.abs(cents), at, name, category, isRecurring });
  }
}

/** Links a person's account at a bank, with its past. */
export function link(state: Open, { id, name: bankName, accounts: [account] }: Bank, history = steady) {
  const { name, mask, id: its } = account!;
  const linked = { id: accountOf(state.person, its), institutionId: id, bankName, name, mask };
  state.wallet.accounts.push(linked);
  bringHistory(state, linked.id, history);
}

function openWith(state: Open) {
  const { person, detail, wallet, ledger, funds, now } = state;
  const { bank, history } = person.money ?? {};
  const own = bank ? banks.filter(({ id }) => id === bank) : banks;
  for (const one of own.slice(0, detail.checkingAccountsLinked)) link(state, one, history);
  const [primary] = wallet.accounts;
  if (!primary) return;
  const status = String(detail.primaryBankCardStatus ?? '');
  const failures = status === 'failed' ? 1 : 0;
  if (status)
    wallet.cards.push({
      ...{ id: 'card-1', accountId: primary.id, brand: 'visa', lastFour: '4242', status, failures },
    });
  ledger.move({
    ...{ kind: 'deposit', from: primary.id, to: funds.wallet, cents: 4820, at: now - 4 * DAY },
    ...{ name: 'Added money', category: 'Transfer' },
  });
}

/** Everybody's accounts first: some stories are about two people. */
export function seedMoney(world: World) {
  const everybody = world.people.map((person) => openFor(world, person));
  everybody.forEach(openWith);
  const of = (firstName: string) => everybody.find(({ detail }) => detail.firstName === firstName)!;
  for (const state of everybody) state.person.money?.past?.(state, of);
}
