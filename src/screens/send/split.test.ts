import { fromCents } from '../../utils/money';
import { advanceRule, fundsOf, partsOf, proposeSplit, withAdvance } from './split';

const funds = (walletBalance: number, brellaBalance: number, brellaEnabled = true) =>
  fundsOf({ walletBalance, brellaBalance, brellaEnabled });

test.each([
  ['the wallet has enough', 20, funds(30, 20), ['20', '0', '0'], false],
  ['the advance covers the rest', 25, funds(10, 20), ['10', '15', '0'], true],
  ['a card covers what is left', 25, funds(10, 5), ['10', '5', '10'], true],
  ['wallet and advance are empty', 25, funds(0, 0), ['0', '0', '25'], false],
  ['the advance is switched off', 25, funds(10, 20, false), ['10', '0', '15'], false],
  ['cents stay whole', 16.13, funds(0.1, 0.2), ['0.1', '0.2', '15.83'], true],
])('%s', (_, dollars, available, [kivo, brella, other], isShown) => {
  const cents = Math.round(dollars * 100);
  const split = proposeSplit(cents, available);
  expect(split).toEqual({ kivo, brella, other });
  expect(partsOf(split).total).toBe(cents);
  expect(advanceRule(partsOf(split), cents, available).isShown).toBe(isShown);
});

test('the card pays what the advance doesn’t, and the advance only pays what the wallet can’t', () => {
  const available = funds(10, 20);
  const judge = (split: Parameters<typeof partsOf>[0]) => {
    const parts = partsOf(split);
    const { cap, ...rule } = advanceRule(parts, parts.total, available);
    return { total: fromCents(parts.total), cap: fromCents(cap), ...rule };
  };
  const byCard = withAdvance(proposeSplit(2500, available), '0');
  expect(byCard).toEqual({ kivo: '10', brella: '0', other: '15' });
  const mixed = withAdvance({ ...byCard, kivo: '5' }, '10.');
  expect(mixed).toEqual({ kivo: '5', brella: '10.', other: '5' });
  expect(judge(mixed)).toEqual({ total: '20', cap: '10', isShown: true, isOver: false });
  expect(judge({ ...mixed, other: '0' })).toEqual({ total: '15', cap: '5', isShown: true, isOver: true });
  // The wallet could pay this lower total alone. The advance's row is still shown, so that the user can remove its
  // amount.
  expect(judge({ kivo: '0', brella: '5', other: '0' })).toEqual({
    total: '5',
    cap: '0',
    isShown: true,
    isOver: true,
  });
});
