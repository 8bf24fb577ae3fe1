import { scratchOff } from './scratching';
import {
  bigPicture,
  formatHalloweenData,
  getHalloweenStickerCount,
  mockStickerData,
  progressText,
  receiverToRemind,
} from './stickers';
import { timeLeft } from './timeLeft';

const HOUR = 3600_000;

test.each([
  [50 * HOUR + 309_999, '02:02:05:09'],
  [24 * HOUR, '01:00:00:00'],
  [24 * HOUR - 1, '23:59:59'],
  [120 * 24 * HOUR, '120:00:00:00'],
  [999, '00:00:00'],
  [-5000, '00:00:00'],
])('%i ms are %s', (ms, text) => expect(timeLeft(ms)).toBe(text));

test('only unlocked stickers count, and values that a response leaves out stay', () => {
  const first = { PUMPKIN: { count: 2 }, BAT: { count: 1, lock: false }, WITCH: { count: 1, lock: true } };
  const stickers = formatHalloweenData(mockStickerData, first);
  expect(getHalloweenStickerCount(mockStickerData)).toBe(0);
  expect(getHalloweenStickerCount(stickers)).toBe(2);
  const later = formatHalloweenData(stickers, { WITCH: { lock: false }, BAT: { count: 0 } });
  expect(later.map(({ count }) => count)).toEqual([2, 0, 0, 1, 0]);
  expect([0, 4, 5].map((count) => progressText(count, '!'))).toEqual([
    'Just 5 stickers to go!',
    'Just 1 sticker to go!',
    'All Stickers unlocked!',
  ]);
});

test('a receiver isn’t reminded of money that was returned to the sender', () => {
  const response = (count: number) => ({
    CASTLE: { count, lock: count > 0, ...(count && { receiverName: 'Greta' }) },
  });
  const waiting = formatHalloweenData(mockStickerData, response(1));
  expect(receiverToRemind(waiting, 'CASTLE')).toBe('Greta');
  expect(receiverToRemind(formatHalloweenData(waiting, response(0)), 'CASTLE')).toBeUndefined();
});

test('pictures fit their box, and small ones keep their size', () => {
  expect(bigPicture('CASTLE', false, 86)).toMatchObject({ width: 78, height: 86 });
  expect(bigPicture('BAT', false, 400)).toMatchObject({ width: 189, height: 128 });
  expect(bigPicture('BAT', true, 160)).toMatchObject({ width: 160, height: 160 });
  expect(bigPicture('ZOMBIE', false, 160)).toBeUndefined();
});

test('a scratch removes what the brush covers, and counts it only once', () => {
  const scratched = new Set<number>();
  const line = (y: number) => scratchOff(scratched, { x: 0, y }, { x: 200, y }, 40);
  expect([line(20), line(20), line(60), line(100)]).toEqual([20, 20, 40, 60]);
  expect(scratchOff(new Set(), { x: 500, y: 500 }, { x: 500, y: 500 }, 40)).toBe(0);
});
