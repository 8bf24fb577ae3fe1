import { percentOf } from './OtaUpdatePopup';

test('progress is told in whole percents, and not at all while the size is unknown', () => {
  expect(percentOf(496, 1000)).toBe(50);
  expect(percentOf(496, 0)).toBeUndefined();
});
