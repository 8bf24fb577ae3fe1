/*
 * Checks the parts of a secondary card's page by what the user can read on them: balances and
 * days, entries with missing data, the savings calculator and the filter for advice. The clock is
 * faked for each test, because names such as "Tomorrow" depend on the current day.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { BudgetTransaction } from '../../../operations/budgetResponses';
import type { SecondaryCardRecord, UpcomingDay } from '../../../operations/feedResponses';
import { IncomeVsSpend } from './impactPages';
import { SecondaryCardDetails } from './SecondaryCardDetails';
import { SecondaryCardImpact } from './SecondaryCardImpact';
import { shouldRenderCard } from './SecondaryCardRecommendations';

// Months count from zero, so today is 4 March 2026, at noon local time. Tomorrow is then 5 March
// in the tests below.
beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 2, 4, 12) }));
afterEach(() => jest.useRealTimers());

const day = (date: string, projectedBalance: number) => ({ date, projectedBalance });
/**
 * The only day lies three days in the past and is a Sunday. The type sc11 shows days even when
 * none have been loaded.
 */
const old: SecondaryCardRecord = {
  cardTypeId: 'sc11',
  cardKey: 'overdraft_likely',
  impact: {
    accountBalance: { currentBalance: 80 },
    upcomingTransactions: [day('2026-03-01T00:00:00Z', 70)],
  },
};

test('an older card calls no past day "Tomorrow", and freshly loaded days replace its own', () => {
  render(<SecondaryCardImpact card={old} />);
  expect(screen.queryByText('Tomorrow')).toBeNull();
  screen.getByText('Sunday');
  screen.getByText('$80.00');
  // A cent below zero must keep its minus sign, and a balance of exactly zero is a known amount.
  const upcomingTransactions = [day('2026-03-05', -0.01), day('2026-03-06', 0)];
  screen.rerender(
    <SecondaryCardImpact
      card={old}
      upcomingImpact={{ accountBalance: { currentBalance: 12 }, upcomingTransactions }}
    />,
  );
  // 5 March is named relative to today and 6 March by its weekday. The balance of 12 replaces the
  // card's 80.
  for (const text of ['Tomorrow', 'Friday', '$12.00', '-$0.01']) screen.getByText(text);
  expect(screen.queryByText('Sunday')).toBeNull();
});

test('the page shows transactions and days that have no date', () => {
  const movement = { name: 'Noodle House', amount: -5 } as BudgetTransaction;
  // The movement has no date, and the empty object is a day with neither date nor balance. The
  // cast gets it past the type check.
  const bare = {
    ...old,
    details: { transactions: [movement] },
    impact: { upcomingTransactions: [{} as UpcomingDay] },
  };
  render(<SecondaryCardDetails card={bare} />);
  screen.getByText('Noodle House');
  screen.unmount();
  render(<SecondaryCardImpact card={bare} />);
  screen.getByText('Upcoming transactions');
  // An unknown amount isn't zero.
  expect(screen.queryByText('$0.00')).toBeNull();
});

test('savings grow in proportion to the monthly amount', () => {
  render(<IncomeVsSpend />);
  // Each result is the monthly amount times 150. The initial choice of $200 comes last, so that
  // pressing it has to change the amount back.
  for (const [monthly, grown] of [
    ['$300/mo', '45,000'],
    ['$500/mo', '75,000'],
    ['$200/mo', '30,000'],
  ] as const) {
    fireEvent.press(screen.getByText(monthly));
    screen.getByText(grown);
  }
});

// Each row gives a title, the user's status and whether the advice is shown. The lower-case title
// stays visible although notifications are on, because the match is exact.
test.each([
  ['Turn on your notifications', { isNotified: true, isSubscribed: false }, false],
  ['Turn on your notifications', { isNotified: false, isSubscribed: true }, true],
  ['turn on your notifications', { isNotified: true, isSubscribed: true }, true],
  ['Join Kivo Pro/Plus', { isNotified: false, isSubscribed: true }, false],
  ['Join Kivo Pro/Plus', { isNotified: true, isSubscribed: false }, true],
])('the advice "%s" for %o', (title, userStatus, isShown) => {
  expect(shouldRenderCard({ title }, userStatus)).toBe(isShown);
});
