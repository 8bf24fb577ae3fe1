import { act, renderHook } from '@testing-library/react-native';
import { stores } from '../../stores/stores';
import { PAGE_SIZE } from './pages';
import { useTransactions } from './useTransactions';

jest.mock('../../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity: () => () => undefined,
}));

const all = { searchText: '', selectedAccounts: {}, onlyKivo: false };
const DAY = 24 * 3600 * 1000;

/** What the backend has, newest first; it reads this when it is asked, however late its answer comes. */
let statuses: string[];
/** How many rows have come above them since. */
let added: number;
/** The calls whose answers are held back, by the rows that they skip. */
let held: { skip: number; answer: () => void }[];
let isHolding: boolean;

beforeEach(() => {
  statuses = Array.from({ length: 100 }, () => 'In Progress');
  [held, isHolding, added] = [[], false, 0];
  global.fetch = (async (_: string, init: RequestInit) => {
    const { skip } = JSON.parse(String(init.body)).variables.input;
    const rows = [...Array(added).fill('success'), ...statuses]
      .map((txnStatusLog, place) => ({
        _id: `t${place - added}`,
        txnStatusLog,
        date: new Date(500 * DAY - (place - added) * DAY).toISOString(),
      }))
      .slice(skip, skip + PAGE_SIZE);
    if (isHolding) await new Promise<void>((answer) => held.push({ skip, answer }));
    return new Response(JSON.stringify({ data: { getTransactions: rows } }));
  }) as typeof fetch;
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
});

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

test('an opened row says how it stands, whatever else is loading and whichever answer comes last', async () => {
  const { result } = renderHook(() => useTransactions(all));
  await settle();
  await act(() => result.current.loadNext());
  const status = (row: number) => result.current.items[row]?.txnStatusLog;

  isHolding = true;
  act(() => void result.current.loadNext());
  statuses[3] = 'Cancelled';
  act(() => void result.current.refresh('t3'));
  await settle();
  const [next, fresh] = held;
  fresh!.answer();
  await settle();
  expect(status(3)).toBe('Cancelled');
  next!.answer();
  await settle();
  expect([result.current.items.length, status(3)]).toEqual([90, 'Cancelled']);

  // The second return overtakes the first, and brings what both have changed.
  held.length = 0;
  act(() => void result.current.refresh('t40'));
  await settle();
  statuses[40] = 'Cancelled';
  act(() => void result.current.refresh('t4'));
  await settle();
  const [old, later] = [held.slice(0, 2), held.slice(2)];
  for (const { answer } of [...later, ...old]) {
    answer();
    await settle();
  }
  expect(status(40)).toBe('Cancelled');
});

test('an opened row is found again where what was done about it has pushed it to the next page', async () => {
  const { result } = renderHook(() => useTransactions(all));
  await settle();
  await act(() => result.current.loadNext());
  [statuses[29], added] = ['Cancelled', 2];
  await act(() => result.current.refresh('t29'));
  const { items } = result.current;
  expect([items.length, items[0]?._id, items[31]?.txnStatusLog]).toEqual([62, 't-2', 'Cancelled']);
});
