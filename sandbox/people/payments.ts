import type { History } from '../money/history';
import { TO_WALLET } from '../money/ledger';
import { deliver, giveBack, pay } from '../money/payments';
import { DAY, HOUR } from '../time';
import { createPerson, type MoneyStory, type Person } from './person';

type Past = NonNullable<MoneyStory['past']>;

/** Payments from Xia to Yan: one in each state, and one for each receiver mode. */
const paysYan: Past = (state, find) => {
  const { ledger, funds, wallet, now } = state;
  const yan = find('Yan').person;
  const to = { receiverMode: 'CONTACT', name: 'Yan Moreau', receiver: yan, isPreApproved: false } as const;
  ledger.move({
    ...TO_WALLET,
    from: wallet.accounts[0]!.id,
    to: funds.wallet,
    cents: 20_000,
    at: now - 6 * DAY,
  });
  const ago = (hours: number) => now - hours * HOUR;

  pay(state, {
    ...to,
    isPreApproved: true,
    cents: 1250,
    at: ago(120),
    note: 'Lunch on Friday',
    purpose: 'Food & Drink',
  });
  giveBack(ledger, pay(state, { ...to, cents: 800, at: ago(100) }), 'cancelled', ago(99));
  const declined = pay(state, { ...to, cents: 4200, at: ago(98), note: 'Concert tickets' });
  declined.requests.push({ id: `request-${declined.id}-1`, at: ago(97) });
  giveBack(ledger, declined, 'declined', ago(96));
  // Older than three days and unclaimed, so it returns when anybody's money is opened next.
  pay(state, {
    receiverMode: 'PAYMENT_LINK',
    name: 'Payment by link',
    isPreApproved: true,
    cents: 500,
    at: ago(80),
  });
  const approved = pay(state, { ...to, cents: 1500, at: ago(60) });
  approved.requests.push({ id: `request-${approved.id}-1`, at: ago(59) });
  deliver(ledger, approved, yan, ago(58));

  const requested = pay(state, {
    ...to,
    cents: 1800,
    at: ago(30),
    note: 'Your half of the cab',
    purpose: 'Transport',
  });
  requested.requests.push({ id: `request-${requested.id}-1`, at: ago(29) });
  const requestedThreeTimes = pay(state, { ...to, cents: 2200, at: ago(28) });
  for (const [index, hours] of [27, 26, 25].entries())
    requestedThreeTimes.requests.push({
      id: `request-${requestedThreeTimes.id}-${index + 1}`,
      at: ago(hours),
    });
  pay(state, {
    receiverMode: 'QR_CODE',
    name: 'Payment by QR code',
    isPreApproved: true,
    cents: 700,
    at: ago(20),
  });
  pay(state, {
    receiverMode: 'PAYMENT_LINK',
    name: 'Payment by link',
    isPreApproved: true,
    cents: 900,
    at: ago(10),
  });
  pay(state, { ...to, cents: 2000, advance: 500, at: ago(2), note: 'For the groceries' });
  pay(state, { ...to, cents: 600, at: ago(1), purpose: 'Food & Drink' });
};

const shops = [
  ...([
    ['Corner Market', 'Groceries'],
    ['Noodle House', 'Restaurants'],
    ['Metro Fuel', 'Transportation'],
  ] as const),
  ...([
    ['Tuesday Books', 'Shopping'],
    ['Green Basket', 'Groceries'],
    ['Payday Coffee', 'Restaurants'],
  ] as const),
];

/**
 * Ten months with two small purchases a day and pay every other week: 600 transactions, including the opening deposit.
 */
const busy: History = {
  opening: 400_000,
  days: 300,
  transactions: [
    ...Array.from({ length: 576 }, (_, index) => {
      const [name, category] = shops[(index * 7) % shops.length]!;
      return [0.3 + index / 2, -(320 + ((index * 37) % 1900)), name, category] as const;
    }),
    ...Array.from(
      { length: 21 },
      (_, index) => [5 + index * 14, 118_000, 'Brightside Payroll', 'Income', true] as const,
    ),
  ],
};

export const payingPeople = (): Person[] => [
  createPerson('Has paid Yan in each way there is; one payment came partly from the advance', 'Xia Winters', {
    money: { past: paysYan },
  }),
  createPerson('Gets payments from Xia; one waits for her word, one was asked for three times', 'Yan Moreau'),
  createPerson('Has 600 movements to scroll through', 'Zelda Marsh', { money: { history: busy } }),
];
