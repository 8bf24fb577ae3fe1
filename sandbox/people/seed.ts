import { banks } from '../money/banks';
import { TO_WALLET } from '../money/ledger';
import { link } from '../money/links';
import { type Open, updateCards } from '../money/open';
import { openFor, type Vault } from '../money/openFor';
import { resumePlanFees } from '../money/planFees';
import { DAY } from '../time';
import type { Person } from './person';

function seedAccounts(state: Open<Person>) {
  const { person, detail, wallet, ledger, funds, now } = state;
  const { bank, history } = person.money ?? {};
  const status = String(detail.primaryBankCardStatus ?? '');
  const linkable = bank ? banks.filter(({ id }) => id === bank) : banks;
  const histories = [history].flat();
  for (const [index, linkedBank] of linkable.slice(0, detail.checkingAccountsLinked).entries())
    link(state, linkedBank, histories[index] ?? histories[0]);
  if (detail.subscriptionPlan) resumePlanFees(state);
  const { primary } = wallet;
  if (!primary) return;
  if (status) {
    const failures = status === 'failed' ? 1 : 0;
    const number = '4242424242424242';
    const card = {
      id: 'card-1',
      accountId: primary.id,
      number,
      brand: 'visa',
      lastFour: '4242',
      status,
      failures,
      checkedSince: status === 'pending' ? now : undefined,
    };
    wallet.cards.push(card);
    updateCards(state);
  }
  const at = now - 4 * DAY;
  ledger.move({ ...TO_WALLET, from: primary.id, to: funds.wallet, cents: 4820, at });
}

/** Opens all accounts first, because some pasts include payments between two users. */
export function seedMoney(vault: Vault, people: Person[]) {
  const everybody = people.map((person) => openFor(vault, person));
  everybody.forEach(seedAccounts);
  const find = (firstName: string) => everybody.find(({ detail }) => detail.firstName === firstName)!;
  for (const state of everybody) state.person.money?.past?.(state, find);
}
