import { type Context, caller } from '../../context';
import type { Detail, Person } from '../../people/person';
import { total } from './ledger';
import { ADVANCE, type Card, DAY, WALLET, type Wallet, walletOf } from './wallet';

const CARD_CHECK_DAYS = 2;
const DAILY_LIMIT = 500_00;
const WEEKLY_WITHDRAWALS = 3;

/** The caller and the caller's money. */
export interface Open {
  person: Person;
  detail: Detail;
  now: number;
  wallet: Wallet;
}

export const open = (context: Context): Open => openFor(caller(context), context.world.now());

export function openFor(person: Person, now: number): Open {
  const opened = { person, detail: person.detail, now, wallet: walletOf(person, now) };
  const checked = opened.wallet.cards.filter(
    ({ checkedSince = now }) => checkedSince + CARD_CHECK_DAYS * DAY <= now,
  );
  for (const card of checked) setCardStatus(opened, card, 'verified');
  return opened;
}

export function setCardStatus(state: Open, card: Card, status: string, checkedSince?: number) {
  Object.assign(card, { status, checkedSince });
  notePrimaryCard(state);
}

/** The user record tells how the card of the first account is doing. */
export function notePrimaryCard({ wallet, detail }: Open) {
  const card = wallet.cards.find(({ accountId }) => accountId === wallet.accounts[0]?.id);
  detail.primaryBankCardStatus = card?.status ?? null;
}

/** What is left of the advance that the person may draw. */
export function advanceLeft({ detail, wallet }: Open): number {
  const unlocked = detail.userLoanStatus === 3 ? Math.round(Number(detail.unlockedLoanAmount ?? 0) * 100) : 0;
  return Math.max(0, unlocked + wallet.ledger.balance(ADVANCE));
}

const payoutsSince = (wallet: Wallet, from: number) =>
  wallet.ledger.entries.filter((entry) => entry.from === WALLET && entry.at > from);

/** How much more may leave the wallet today. */
export const leftToday = ({ wallet, now }: Open): number =>
  Math.max(0, DAILY_LIMIT - total(payoutsSince(wallet, now - DAY)));

export const mayWithdrawThisWeek = ({ wallet, now }: Open): boolean =>
  payoutsSince(wallet, now - 7 * DAY).length < WEEKLY_WITHDRAWALS;
