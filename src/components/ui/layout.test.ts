import { columnOf } from './layout';

/** The way phones lay out a wrapping row: each step is rounded to 24 binary digits. */
function fitsInARow(count: number, width: string, row: number): boolean {
  const short = Math.fround;
  const column = short(short(short(Number.parseFloat(width)) * row) * short(0.01));
  let taken = 0;
  for (let left = count; left > 0; left--) taken = short(taken + column);
  return taken <= row;
}

test('all columns of a calendar fit in one row, on phones of any width', () => {
  const rows = Array.from({ length: 300 }, (_, more) => 200 + more);
  // With exact shares the last column wraps: on an iPhone of 393 points, Saturdays were shown below Sundays.
  expect(fitsInARow(7, `${100 / 7}%`, 393 - 24)).toBe(false);
  for (const count of [2, 3, 4, 5, 6, 7]) {
    expect(rows.filter((row) => !fitsInARow(count, columnOf(count), row))).toEqual([]);
    expect(count * Number.parseFloat(columnOf(count))).toBeGreaterThan(99.8);
  }
});
