import { sentenceOf, verdictOf } from './FluctuatingIncomeTrendDescriptionText';
import { lineOf } from './lineChart';

const size = { width: 300, height: 80, indent: 0 };
const line = (...changes: number[]) =>
  lineOf(
    changes.map((perChange, index) => ({ monthYear: `2024-0${index + 1}`, amount: 900 - index, perChange })),
    15,
    size,
  );

const steady = 'No large variation was found in your recurring inflow';
const often = 'Your inflow dropped multiple times in last 6 months';

interface Expected {
  changes: number[];
  /** The `y` of each month. The largest change is at 20, the smallest at 60. */
  heights: number[];
  /** The colour of each segment: "r" is red, "g" is green. */
  colors: string;
  /** The months that are higher or lower than both neighbours. */
  turns: string[];
  verdict: string;
}

test.each<[string, Expected]>([
  ['one month', { changes: [40], heights: [20], colors: '', turns: [], verdict: steady }],
  ['equal months', { changes: [5, 5, 5], heights: [20, 20, 20], colors: 'gg', turns: [], verdict: steady }],
  [
    'small changes',
    {
      changes: [10, -12, 14, -9],
      heights: [26, 60, 20, 55],
      colors: 'ggg',
      turns: ['2024-02 low', '2024-03 high'],
      verdict: steady,
    },
  ],
  [
    'one large fall',
    {
      changes: [0, -40, 5, 0],
      heights: [24, 60, 20, 24],
      colors: 'rrg',
      turns: ['2024-02 low', '2024-03 high'],
      verdict: 'Your Feb Income dropped 40% from $900 to $899.',
    },
  ],
  [
    'several large changes',
    {
      changes: [0, -30, 10, 5, -20, 0],
      heights: [30, 60, 20, 25, 50, 30],
      colors: 'rrgrr',
      turns: ['2024-02 low', '2024-03 high', '2024-05 low'],
      verdict: often,
    },
  ],
  [
    'a large change in the last month only',
    {
      changes: [0, 4, 0, -36],
      heights: [24, 20, 24, 60],
      colors: 'ggg',
      turns: ['2024-02 high'],
      verdict: steady,
    },
  ],
  [
    'exactly the allowed change',
    {
      changes: [0, 15, -15, 0],
      heights: [40, 20, 60, 40],
      colors: 'ggg',
      turns: ['2024-02 high', '2024-03 low'],
      verdict: steady,
    },
  ],
])('%s', (_, { changes, heights, colors, turns, verdict }) => {
  const { positions, segments, turns: found } = line(...changes);
  expect(positions.map(({ y }) => Math.round(y))).toEqual(heights);
  expect(positions.map(({ x }) => x)).toEqual(
    changes.length > 1 ? changes.map((_, index) => (index / (changes.length - 1)) * 300) : [150],
  );
  expect(segments.map(({ isLarge }) => (isLarge ? 'r' : 'g')).join('')).toBe(colors);
  expect(found.map(({ monthYear, isLower }) => `${monthYear} ${isLower ? 'low' : 'high'}`)).toEqual(turns);
  const { html, isSteady } = verdictOf({ peakPoints: found, allowedVariation: 15 });
  expect(html.replace(/<[^>]+>/g, '')).toBe(verdict);
  expect(isSteady).toBe(verdict === steady);
});

test('a single large change is described with its month and amounts', () => {
  const turn = { x: 0, y: 0, perChange: -32, monthYear: '2024-03', isLower: true };
  const sentence = (variation: { from?: number; to?: number }, more = {}) =>
    sentenceOf({ ...turn, ...more, variation }).replace(/<[^>]+>/g, '');
  expect(sentence({ from: 900, to: 611.6 })).toBe('Your Mar Income dropped 32% from $900 to $612.');
  expect(sentence({ to: 1612 }, { perChange: 40 })).toBe('Your Mar Income increased 40% to $1,612.');
  expect(sentence({ from: 900 })).toBe('Your Mar Income dropped 32% from $900.');
});
