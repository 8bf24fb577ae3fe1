import type { History } from '../money/history';
import { deliver, giveBack, pay } from '../money/payments';
import { DAY, HOUR } from '../time';
import { createPerson, type MoneyStory, type Person } from './person';

type Past = NonNullable<MoneyStory['past']>;

/** Payments from Xia to Yan: one in each state, and one for each way in which it can reach him. */
const paysYan: Past = (own, of) => {
  const { ledger, funds, wallet, now } = own;
  const yan = of('Yan').person;
  const to = { receiverMode: 'CONTACT', name: 'Yan Moreau', receiver: yan, isPreApproved: false } as const;
  ledger.move({
    kind: 'deposit',
    from: wallet.accounts[0]!.id,
    to: funds.wallet,
    cents: 20_000,
    at: now - 6 * DAY,
    name: 'Added money',
  });
  const ago = (hours: number) => now - hours * HOUR;

  pay(own, {
    ...to,
    isPreApproved: true,
    cents: 1250,
    at: ago(120),
    note: 'Lunch on Friday',
    purpose: 'Food & Drink',
  });
  giveBack(ledger, pay(own, { ...to, cents: 800, at: ago(100) }), 'cancelled', ago(99));
  const declined = pay(own, { ...to, cents: 4200, at: ago(98), note: 'Concert tickets' });
  declined.requests.push({ id: `request-${declined.id}-1`, at: ago(97) });
  giveBack(ledger, declined, 'declined', ago(96));
  // Nobody has claimed it in time: it returns as soon as somebody looks.
  pay(own, {
    receiverMode: 'PAYMENT_LINK',
    name: 'Payment by link',
    isPreApproved: true,
    cents: 500,
    at: ago(80),
  });
  const approved = pay(own, { ...to, cents: 1500, at: ago(60) });
  approved.requests.push({ id: `request-${approved.id}-1`, at: ago(59) });
  deliver(ledger, approved, yan, ago(58));

  const asked = pay(own, {
    ...to,
    cents: 1800,
    at: ago(30),
    note: 'Your half of the cab',
    purpose: 'Transport',
  });
  asked.requests.push({ id: `request-${asked.id}-1`, at: ago(29) });
  const insisted = pay(own, { ...to, cents: 2200, at: ago(28) });
  for (const [index, hours] of [27, 26, 25].entries())
    insisted.requests.push({ id: `request-${insisted.id}-${index + 1}`, at: ago(hours) });
  pay(own, {
    receiverMode: 'QR_CODE',
    name: 'Payment by QR code',
    isPreApproved: true,
    cents: 700,
    at: ago(20),
  });
  pay(own, {
    receiverMode: 'PAYMENT_LINK',
    name: 'Payment by link',
    isPreApproved: true,
    cents: 900,
    at: ago(10),
  });
  pay(own, { ...to, cents: 2000, advance: 500, at: ago(2), note: 'For the groceries' });
  pay(own, { ...to, cents: 600, at: ago(1), purpose: 'Food & Drink' });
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

/** Ten months of small purchases, two a day, and a pay every other week: 600 movements with the opening. */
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

/** People who pay each other, and one of whom much is known. */
export const payingPeople = (): Person[] => [
  createPerson('Has paid Yan in each way there is; one payment came partly from the advance', 'Xia Winters', {
    money: { past: paysYan },
  }),
  createPerson('Gets payments from Xia; one waits for her word, one was asked for three times', 'Yan Moreau'),
  createPerson('Has 600 movements to scroll through', 'Zelda Marsh', { money: { history: busy } }),
];
