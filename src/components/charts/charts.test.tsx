/*
 * Checks the numbers and texts behind the charts. Nearly all the tests call plain functions with
 * an amount, a scale and a chart height, and compare the result with a value worked out by hand;
 * only the last test renders a chart. The cases sit mostly on limits: zero and negative amounts,
 * an amount equal to the average, a change just below or at the smallest one shown.
 */
import { render, screen } from '@testing-library/react-native';
import { BarChart } from './BarChart';
import { amountLabel, barColor, barHeight, chartHeight, incomeGap, monthLabel, scaleOf } from './chartRules';
import { deviationLabel, lineAngle } from './deviation';
import { segmentPercent, segmentsOf } from './stack';

// A scale of 0.001 means that no month has a positive amount. Such a chart shrinks from 200 to 50,
// but `growth` keeps its full height, and `monthlyOverdraftFees` is low at any scale tested here.
test.each([
  ['monthlyOverdraftFees', 300, 50],
  ['monthlyInsufficientFundsFees', 0.001, 50],
  ['monthlyInsufficientFundsFees', 1, 200],
  ['insufficientIncome', 0.001, 50],
  ['incomeLevels', 0.001, 50],
  ['growth', 0.001, 200],
] as const)('%s with a largest amount of %d is %d high', (id, scale, height) =>
  expect(chartHeight(id, scale, 200)).toBe(height),
);

// The scale is expected to be 0.001 rather than 0 or less. Bars without an amount keep a minimum
// height, which is 2 or 10 depending on the chart.
test('a month without a positive amount has a low bar', () => {
  expect(scaleOf([0, 0])).toBe(0.001);
  expect(scaleOf([-5])).toBe(0.001);
  expect(barHeight('incomeLevels', 0, 0.001, 200)).toBe(2);
  expect(barHeight('incomeLevels', -80, 100, 200)).toBe(2);
  expect(barHeight('monthlyOverdraftFees', 0, 0.001, 50)).toBe(10);
  expect(barHeight('incomeLevels', 50, 100, 200)).toBe(100);
});

const colors = { averageLimitValue: 100, pastMonthColor: 'grey60', currentMonthColor: 'kivoPink' } as const;
// An amount equal to the average of 100 still has the colour of a low month; 101 is the first to
// change it.
test.each([
  ['incomeLevels', 100, false, '#F87171'],
  ['incomeLevels', 101, false, '#68E2A8'],
  ['insufficientIncome', -1, true, '#F87171'],
  ['monthlyOverdraftFees', 0, true, '#68E2A8'],
  ['monthlyOverdraftFees', 5, true, '#EC667D'],
  ['creditProgress', 0, true, 'kivoPink'],
  ['billVariation', 7, true, 'kivoPink'],
  ['billVariation', 7, false, 'grey60'],
  ['fluctuatingIncome', 7, true, undefined],
] as const)('%s, %d, last month %s: %s', (id, amount, isLast, color) =>
  expect(barColor(id, amount, { ...colors, isLast })).toBe(color),
);

// The average of 100 on a scale of 200 is half of the height, so the frame is 100 high. On a scale
// of 80 it would be too high, so the frame stops at 200 and the filled part keeps the ratio of 50
// to 100.
test('a month below the average gets a frame up to it', () => {
  expect(incomeGap(50, 100, 200, 200)).toEqual({ height: 100, filled: 50 });
  expect(incomeGap(50, 100, 80, 200)).toEqual({ height: 200, filled: 100 });
  expect(incomeGap(0, 100, 80, 200)).toEqual({ height: 200, filled: 0 });
  expect(incomeGap(100, 100, 200, 200)).toBeUndefined();
});

test.each([
  ['incomeGaps', 0, '$0'],
  ['creditProgress', 702, '702'],
  ['monthlyOverdraftFees', 0, '👍'],
  ['insufficientIncome', 1500, '$1.5K'],
  ['growth', 5, ''],
] as const)('%s labels %d as "%s"', (id, amount, label) => expect(amountLabel(id, amount)).toBe(label));

// Midnight UTC on March 1 is still February in American time zones, so a label made from local
// time would fail here.
test('every date in March is labelled "Mar"', () =>
  expect(['2024-03', '2024-03-01T00:00:00.000Z', 'March 9, 2024'].map(monthLabel)).toEqual([
    'Mar',
    'Mar',
    'Mar',
  ]));

// 119 is a change of 19%, below the minimum of 20. With 120, the tops are 20 / 100 * 200 = 40
// apart, which is just enough for a label. From 0 the percentage is infinite, so the amount is
// shown instead.
test.each([
  [100, 119, undefined],
  [100, 120, '+20%'],
  [200, 50, '-75%'],
  [0, 90, '$90'],
  [undefined, 90, undefined],
  [90, 90, undefined],
])('the label of a change from %s to %d is %s', (lastValue, value, label) =>
  expect(deviationLabel({ lastValue, value, maxValue: 100, height: 200 })).toBe(label),
);

// The change is +100%, but the tops of the bars are only 10 / 1000 * 200 = 2 apart.
test('a change without room for a label has none', () =>
  expect(deviationLabel({ lastValue: 10, value: 20, maxValue: 1000, height: 200 })).toBeUndefined());

test.each([
  [10, 0, 0],
  [0, 10, 90],
  [-10, 0, 180],
  [0, -10, 270],
])('the direction to (%d, %d) is %d degrees', (x, y, degrees) => expect(lineAngle(0, 0, x, y)).toBe(degrees));

// 50 of 200 is 25%. The second series adds the overlap of 8, and comes first because segments are
// listed from top to bottom.
test.each([
  [{}, [[1, 6.7]]],
  [{ value1: 0, value2: 50 }, [[2, 33]]],
  [
    { value1: 50, value2: 50 },
    [
      [2, 33],
      [1, 25],
    ],
  ],
])('%j has the segments %j', (values, segments) => {
  const month = { date: '2024-01', ...values };
  expect(segmentsOf(month).map((series) => [series, segmentPercent(month, series, 200)])).toEqual(segments);
});

test('a chart shows its months and amounts, and nothing without data', () => {
  const data = [
    { date: '2024-02', amount: -20 },
    { date: '2024-03', amount: 900 },
  ];
  const { rerender } = render(<BarChart chartId="incomeLevels" chartData={{ data }} />);
  for (const text of ['Feb', '-$20', 'Mar', '$900']) expect(screen.getByText(text)).toBeOnTheScreen();
  rerender(<BarChart chartId="incomeLevels" chartData={{ data: [] }} />);
  expect(screen.toJSON()).toBeNull();
});
