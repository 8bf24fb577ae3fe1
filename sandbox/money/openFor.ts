import { DAY } from '../time';
import { settleBoosts } from './boosts';
import { takeDues, updateDueFlags } from './dues';
import type { Ledger } from './ledger';
import { sendMessage } from './messages';
import { type Open, setCardStatus } from './open';
import type { Owner } from './owner';
import { settlePayments } from './payments';
import { takePlanFees } from './planFees';
import { Wallet } from './wallet';

const CARD_CHECK_DAYS = 2;

const wallets = new WeakMap<Owner, Wallet>();

export interface Vault {
  ledger: Ledger;
  now(): number;
}

/**
 * Opens a user's money. First it books what has come due since the last call: card checks, expired payments, dues, plan
 * fees and boosts.
 */
export function openFor<Person extends Owner>(vault: Vault, person: Person): Open<Person> {
  const now = vault.now();
  const wallet = wallets.get(person) ?? new Wallet(person);
  wallets.set(person, wallet);
  const { ledger } = vault;
  const opened = { person, detail: person.detail, now, ledger, wallet, funds: wallet.funds };
  const checked = wallet.cards.filter(
    ({ checkedSince = now }) => checkedSince + CARD_CHECK_DAYS * DAY <= now,
  );
  for (const card of checked) {
    sendMessage(person, card.checkedSince! + CARD_CHECK_DAYS * DAY, {
      title: 'Your card is verified',
      body: `Your debit card ending in ${card.lastFour} is ready. Withdrawals to it arrive within minutes.`,
      url: 'kivo://bank-accounts-and-cards',
    });
    setCardStatus(opened, card, 'verified');
  }
  settlePayments(opened);
  takeDues(opened);
  takePlanFees(opened);
  settleBoosts(opened);
  updateDueFlags(opened);
  return opened;
}
