import type { Ledger } from './ledger';
import type { Detail, Owner } from './owner';
import type { Card, Wallet } from './wallet';

/** A user with everything that is needed to move their money. */
export interface Open<Person extends Owner = Owner> {
  person: Person;
  detail: Detail;
  now: number;
  /** Shared by all users. */
  ledger: Ledger;
  wallet: Wallet;
  funds: Wallet['funds'];
}

export function setCardStatus(state: Open, card: Card, status: string, checkedSince?: number) {
  Object.assign(card, { status, checkedSince });
  updateCards(state);
}

const cardOrder = ['verified', 'pending', 'failed'];

/**
 * Sorts the debit cards by status, because an account's verified card counts as long as another one is being checked.
 * Then it copies the status of the primary account's card to the user record.
 */
export function updateCards({ wallet, detail }: Open) {
  wallet.cards.sort((a, b) => cardOrder.indexOf(a.status) - cardOrder.indexOf(b.status));
  const card = wallet.cards.find(({ accountId }) => accountId === wallet.primary?.id);
  detail.primaryBankCardStatus = card?.status ?? null;
}

export const isOnTrial = ({ detail, now }: Pick<Open, 'detail' | 'now'>): boolean =>
  !!detail.freeTrialAvailed && Date.parse(String(detail.freeTrialEndDate)) > now;

/** Subscribers have the cash advance, unless they chose a plan without it. */
export const hasAdvance = ({ person, detail }: Pick<Open, 'person' | 'detail'>): boolean =>
  detail.userLoanStatus === 3 && !person.isWithoutAdvance;
