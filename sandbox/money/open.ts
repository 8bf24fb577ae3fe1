import type { Ledger } from './ledger';
import type { Detail, Owner } from './owner';
import type { Card, Wallet } from './wallet';

/** A person with all that is needed to move the person's money. */
export interface Open<Person extends Owner = Owner> {
  person: Person;
  detail: Detail;
  now: number;
  /** Everybody's. */
  ledger: Ledger;
  wallet: Wallet;
  funds: Wallet['funds'];
}

export function setCardStatus(state: Open, card: Card, status: string, checkedSince?: number) {
  Object.assign(card, { status, checkedSince });
  notePrimaryCard(state);
}

/** The user record tells how the card of the first account is doing. */
export function notePrimaryCard({ wallet, detail }: Open) {
  const card = wallet.cards.find(({ accountId }) => accountId === wallet.primary?.id);
  detail.primaryBankCardStatus = card?.status ?? null;
}

export const isOnTrial = ({ detail, now }: Pick<Open, 'detail' | 'now'>): boolean =>
  !!detail.freeTrialAvailed && Date.parse(String(detail.freeTrialEndDate)) > now;

/** Subscribers have the cash advance, unless they took their plan without it. */
export const hasAdvance = ({ person, detail }: Pick<Open, 'person' | 'detail'>): boolean =>
  detail.userLoanStatus === 3 && !person.isWithoutAdvance;
