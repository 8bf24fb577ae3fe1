import { sentenceOf } from './FluctuatingIncomeTrendDescriptionText';
import { lineOf } from './lineChart';

const size = { width: 300, height: 80, indent: 0 };
const line = (...changes: number[]) =>
  lineOf(
    changes.map((perChange, place) => ({ monthYear: `2024-0${place + 1}`, amount: 900 - place, perChange })),
    15,
    size,
  );

test.each<[string, number[], number[], boolean[], [month: string, isLower: boolean][]]>([
  ['one month', [40], [20], [], []],
  ['equal months', [5, 5, 5], [20, 20, 20], [false, false], []],
  [
    'small changes',
    [10, -12, 14, -9],
    [26, 60, 20, 55],
    [false, false, false],
    [
      ['2024-02', true],
      ['2024-03', false],
    ],
  ],
  [
    'one large fall',
    [0, -40, 5, 0],
    [24, 60, 20, 24],
    [true, true, false],
    [
      ['2024-02', true],
      ['2024-03', false],
    ],
  ],
  ['the last month only', [0, 0, -40], [20, 20, 60], [false, false], []],
  [
    'exactly the allowed change',
    [0, 15, -15, 0],
    [40, 20, 60, 40],
    [false, false, false],
    [
      ['2024-02', false],
      ['2024-03', true],
    ],
  ],
])('%s', (_, changes, heights, reds, turns) => {
  const { positions, segments, turns: found } = line(...changes);
  expect(positions.map(({ y }) => Math.round(y))).toEqual(heights);
  expect(positions.map(({ x }) => x)).toEqual(
    changes.length > 1 ? changes.map((_, place) => (place / (changes.length - 1)) * 300) : [150],
  );
  expect(segments.map(({ isLarge }) => isLarge)).toEqual(reds);
  expect(found.map(({ monthYear, isLower }) => [monthYear, isLower])).toEqual(turns);
});

test('the one large change is told in a sentence', () => {
  const turn = { x: 0, y: 0, perChange: -32, monthYear: '2024-03', isLower: true };
  const told = (variation: { from?: number; to?: number }, more = {}) =>
    sentenceOf({ ...turn, ...more, variation }).replace(/<[^>]+>/g, '');
  expect(told({ from: 900, to: 611.6 })).toBe('Your Mar Income dropped 32% from $900 to $612.');
  expect(told({ to: 1612 }, { perChange: 40 })).toBe('Your Mar Income increased 40% to $1,612.');
  expect(told({ from: 900 })).toBe('Your Mar Income dropped 32% from $900.');
});
