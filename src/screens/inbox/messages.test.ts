import { emptyInbox, timeLabel, withPage } from './messages';

const note = (id: number) => ({ _id: String(id), body: '', sentAt: '', status: 'read' });
const notes = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => note(from + index));

test('a message in two pages is listed once, at its first position, and a page with fewer messages is the last', () => {
  const first = withPage(emptyInbox, notes(1, 25));
  expect(first).toMatchObject({ pages: 1, hasMore: true });
  const both = withPage(first, notes(25, 3));
  expect(both.items.map(({ _id }) => Number(_id))).toEqual(notes(1, 27).map(({ _id }) => Number(_id)));
  expect(both).toMatchObject({ pages: 2, hasMore: false });
});

test('messages of the last 24 hours show their time, older ones their date', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 7, 17, 5) });
  expect(timeLabel(new Date(2024, 2, 7, 14, 5).toISOString())).toBe('2:05 PM');
  expect(timeLabel(new Date(2024, 2, 6, 17, 6).toISOString())).toBe('5:06 PM');
  expect(timeLabel(new Date(2024, 2, 6, 17, 5).toISOString())).toBe('6 Mar');
  expect(timeLabel(new Date(2024, 2, 5, 9).toISOString())).toBe('5 Mar');
  jest.useRealTimers();
});
