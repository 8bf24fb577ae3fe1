import { type Context, caller } from '../context';
import type { Detail, Person } from '../people/person';
import type { World } from '../world';
import { noteDues } from './dues';
import type { Ledger } from './ledger';
import { settlePayments } from './payments';
import { takePlanFees } from './planFees';
import { type Card, DAY, Wallet } from './wallet';

const CARD_CHECK_DAYS = 2;

/** A person with all that is needed to move the person's money. */
export interface Open {
  person: Person;
  detail: Detail;
  now: number;
  /** Everybody's. */
  ledger: Ledger;
  wallet: Wallet;
  funds: Wallet['funds'];
}

const wallets = new WeakMap<Person, Wallet>();

export const open = (context: Context): Open => openFor(context.world, caller(context));

export function openFor(world: World, person: Person): Open {
  const now = world.now();
  const wallet = wallets.get(person) ?? new Wallet(person);
  wallets.set(person, wallet);
  const { ledger } = world;
  const opened = { person, detail: person.detail, now, ledger, wallet, funds: wallet.funds };
  const checked = wallet.cards.filter(
    ({ checkedSince = now }) => checkedSince + CARD_CHECK_DAYS * DAY <= now,
  );
  for (const card of checked) setCardStatus(opened, card, 'verified');
  settlePayments(opened);
  takePlanFees(opened);
  noteDues(opened);
  return opened;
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

/** Subscribers have the cash advance, unless they took their plan without it. */
export const hasAdvance = ({ person, detail }: Pick<Open, 'person' | 'detail'>): boolean =>
  detail.userLoanStatus === 3 && !person.isWithoutAdvance;

/** What is left of the advance that the person may draw. */
export function advanceLeft(state: Open): number {
  const { detail, ledger, funds } = state;
  const unlocked = hasAdvance(state) ? Math.round(Number(detail.unlockedLoanAmount ?? 0) * 100) : 0;
  return Math.max(0, unlocked + ledger.balance(funds.advance));
}
