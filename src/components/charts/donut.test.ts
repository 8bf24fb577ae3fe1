/*
 * Checks the geometry of the donut chart: the angles of its slices, the slice under a tap, and the
 * SVG path.
 */
import { arcsOf, sliceAt, wedge } from './donut';

const slices = [
  { label: 'Food', value: 25, color: '#111' },
  { label: 'Rent', value: 75, color: '#222' },
];

test('slices divide the ring by their values, and a tap selects the one under it', () => {
  const arcs = arcsOf(slices);
  expect(arcs.map(({ rotation, angle }) => [rotation, angle])).toEqual([
    [0, 90],
    [90, 270],
  ]);
  const at = (x: number, y: number) => sliceAt(arcs, 200, 60, [x, y])?.label;
  // The centre is (100, 100). The first three taps lie at 45, 135 and 315 degrees; the last two
  // are in the hole and, about 140 from the centre, outside of the ring.
  expect([at(160, 160), at(40, 160), at(160, 40), at(100, 100), at(199, 199)]).toEqual([
    ...['Food', 'Rent', 'Rent'],
    ...[undefined, undefined],
  ]);
});

test('a single slice fills the whole ring', () => {
  const [arc] = arcsOf([{ label: 'Rent', value: 5, color: '#222' }]);
  // The sweep stops at 359.99 degrees, so the path needs the large arc flag and must not end at
  // its starting point.
  expect(wedge(100, 80, arc!)).toMatch(/^M100 100L180 100A80 80 0 1 1 /);
  expect(wedge(100, 80, arc!)).not.toMatch(/180 100Z$/);
});
