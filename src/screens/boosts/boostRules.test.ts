import { amountOnTile, callToAction, getCardStatus, megaBoostState } from './boostRules';

test('a past boost is used or expired, a current one is unlocked only while it is available', () => {
  const both = [true, false].flatMap((isUnlocked) =>
    [true, false].map((isAvailable) => ({ isUnlocked, isAvailable })),
  );
  expect(both.map((boost) => getCardStatus(boost, true))).toEqual(['Used', 'Used', 'Expired', 'Expired']);
  expect(both.map((boost) => getCardStatus(boost, false))).toEqual([
    ...['Unlocked', 'Locked', 'Locked', 'Locked'],
  ]);
});

const mega = { showMegaBoostCounter: true, maxStreakRequired: 3 };
test.each([
  ['begun', { ...mega, currentStreak: 1 }, false, 'progress'],
  ['not begun', mega, false, 'progress'],
  ['more done than needed', { ...mega, currentStreak: 4 }, false, undefined],
  ['without steps', { showMegaBoostCounter: true }, false, undefined],
  ['broken and past', { ...mega, streakBroken: true }, true, 'failed'],
  ['broken but offered', { streakBroken: true }, false, undefined],
  ['used in spite of a broken streak', { streakBroken: true, isUnlocked: true }, true, undefined],
] as const)('a Mega boost, %s', (_, boost, history, state) => {
  expect(megaBoostState(boost, history)).toBe(state);
});

test('a locked boost opens the screen for its condition, an unlocked one opens the cash advance', () => {
  const screens = (offerKey: string) =>
    ['Locked', 'Unlocked'].map((status) => callToAction({ offerKey, status }).screen);
  expect(screens('tax_boost')).toEqual(['TaxLanding', 'DisbursalOptions']);
  expect(screens('constructor')).toEqual(['DisbursalOptions', 'DisbursalOptions']);
});

test('a tile shows the remaining amount of an unlocked boost, and the full amount of others', () => {
  const boost = { availableAmount: 3, offerAmount: 5 };
  expect([{ ...boost, status: 'Unlocked' }, { ...boost, status: 'Locked' }, {}].map(amountOnTile)).toEqual([
    3, 5, 0,
  ]);
});
