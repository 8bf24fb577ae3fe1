import { type Context, open } from '../../context';
import { hasEnded, leftOf } from '../../money/boosts';
import { dollars } from '../../money/ledger';
import type { Open } from '../../money/open';
import type { Boost } from '../../money/wallet';
import type { Person } from '../../people/person';
import { isPowerPlayOn } from './offers';

interface BoostTexts {
  category: string;
  imageKey: string;
  title: string;
  /** What the user has to do. */
  details: string;
}

const texts: Record<Boost['kind'], BoostTexts> = {
  'Spends less than Income': {
    category: 'Budget',
    imageKey: 'budget_badge.png',
    title: 'Spend less than you earn',
    details: 'End a month with more income than spending, in all of your linked accounts together.',
  },
  'No Overdraft or NSF': {
    category: 'Budget',
    imageKey: 'overdraft_badge.png',
    title: 'No overdraft',
    details: 'Go a whole month without an overdraft and without a payment returned for missing funds.',
  },
  'No auto-debit failures': {
    category: 'Budget',
    imageKey: 'calendar_badge.png',
    title: 'Bills paid on time',
    details: 'Let each automatic payment of a month go through at the first try.',
  },
  bankfees_boost: {
    category: 'Budget',
    imageKey: 'fees_badge.png',
    title: 'No bank fees',
    details: 'Pay no fee to your bank for a month.',
  },
  cashflow_boost: {
    category: 'Budget',
    imageKey: 'savings_badge.png',
    title: 'Money left over',
    details: 'Have at least $50 left in your accounts on the day before each pay.',
  },
  debit_boost: {
    category: 'Budget',
    imageKey: 'debit_card_badge.png',
    title: 'Pay by debit card',
    details: 'Use your debit card ten times in a month.',
  },
  subscription_boost: {
    category: 'Membership',
    imageKey: 'plan_badge.png',
    title: 'Pay your membership',
    details: 'Pay the next fee of your Kivo plan.',
  },
  account_boost: {
    category: 'Accounts',
    imageKey: 'bank_badge.png',
    title: 'Link another bank',
    details: 'Link an account at a bank that Kivo doesn’t know of yet.',
  },
  tax_boost: {
    category: 'Taxes',
    imageKey: 'taxes_badge.png',
    title: 'File your taxes',
    details: 'File your federal tax return with Kivo.',
  },
  brella_boost: {
    category: 'Brella',
    imageKey: 'coins_badge.png',
    title: 'Repay your advance',
    details: 'Repay all that you have drawn from Brella.',
  },
};

const dateOf = (at: number) =>
  new Date(at).toLocaleDateString('en-US', {
    month: 'short',
    day: 'numeric',
    year: 'numeric',
  });

const isUsed = (state: Open, boost: Boost) =>
  !!boost.unlockedAt && boost.cents + state.ledger.balance(boost.id) === 0;
const isPast = (state: Open, boost: Boost) => isUsed(state, boost) || hasEnded(state, boost);

/** The text and the time of the boost's next or last change: when it expires, expired or was used. */
function change(state: Open, boost: Boost) {
  const { ledger } = state;
  if (isUsed(state, boost)) return ['Used on', ledger.of(boost.id).at(-1)!.at] as const;
  if (hasEnded(state, boost)) return ['Expired on', boost.endsAt!] as const;
  return boost.endsAt ? ([boost.unlockedAt ? 'Use before' : 'Unlock before', boost.endsAt] as const) : [];
}

function boostRecord(state: Open<Person>, boost: Boost) {
  const { kind, cents, streak, unlockedAt } = boost;
  const { category, imageKey, title, details } = texts[kind];
  const [offerChangeText, changesAt] = change(state, boost);
  const isOver = hasEnded(state, boost);
  const current = unlockedAt ? 'Unlocked' : 'Locked';
  return {
    _id: boost.id,
    offerKey: kind,
    category,
    imageKey,
    offerTitle: title,
    offerDetails: details,
    offerTitleColor: unlockedAt ? '#6D28D9' : '#525252',
    status: isUsed(state, boost) ? 'Used' : isOver ? 'Expired' : current,
    offerAmount: dollars(cents),
    availableAmount: dollars(leftOf(state, boost)),
    isAvailable: !isOver,
    isUnlocked: isOver ? isUsed(state, boost) : !!unlockedAt,
    isPowerPlayOn: kind === 'subscription_boost' && !unlockedAt && isPowerPlayOn(state),
    ...(changesAt && { offerChangeText, offerChangeDate: dateOf(changesAt) }),
    ...(streak && {
      subTitle: 'Mega boost',
      subTitleColor: '#6D28D9',
      showMegaBoostCounter: !streak.isBroken,
      maxStreakRequired: streak.of,
      currentStreak: streak.done,
      streakBroken: !!streak.isBroken,
      megaBoostInfo: `Do it ${streak.of} months in a row, and the boost is doubled.`,
    }),
  };
}

export const boosts = {
  getCashboostOffers(_: unknown, context: Context) {
    const state = open(context);
    const { offers } = state.person;
    if (offers?.boost) offers.boost.isNew = false;
    return state.wallet.boosts
      .filter((boost) => !isPast(state, boost))
      .map((boost) => boostRecord(state, boost));
  },
  /** Latest first. */
  getCashboostHistory(_: unknown, context: Context) {
    const state = open(context);
    const past = state.wallet.boosts.filter((boost) => isPast(state, boost));
    return past
      .sort((a, b) => change(state, b)[1]! - change(state, a)[1]!)
      .map((boost) => boostRecord(state, boost));
  },
};
