import { CLOSED, heightOf, restingPosition } from './positions';

test('heights are shares of the screen or points, and never cover all of it', () => {
  expect(heightOf('65%', 800)).toBe(520);
  expect(heightOf(500, 800)).toBe(500);
  expect(heightOf('100%', 800)).toBe(752);
  expect(heightOf(790, 568)).toBeLessThan(568);
});

test.each([
  ['a small pull springs back', 280, 0, true, 0],
  ['a pull past the middle closes', 120, 0, true, CLOSED],
  ['a flick closes', 260, 1.2, true, CLOSED],
  ['a locked sheet stays open', 20, 2, false, 0],
  ['a pull upwards ends at the second height', 480, 0, true, 1],
])('%s', (_, visible, speed, canClose, position) => {
  expect(restingPosition({ heights: [300, 600], visible, speed, canClose })).toBe(position);
});
