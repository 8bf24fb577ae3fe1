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

/**
 * The status of each transaction on the backend, newest first. A request reads them when it arrives, even if its
 * response is held back.
 */
let statuses: string[];
/** How many newer transactions were added. */
let added: number;
/** Requests whose responses are held back, with the number of rows that they skip. */
let held: { skip: number; respond: () => void }[];
let isHolding: boolean;

beforeEach(() => {
  statuses = Array.from({ length: 100 }, () => 'In Progress');
  [held, isHolding, added] = [[], false, 0];
  global.fetch = (async (_: string, init: RequestInit) => {
    const { skip } = JSON.parse(String(init.body)).variables.input;
    const rows = [...Array(added).fill('success'), ...statuses]
      .map((txnStatusLog, index) => ({
        _id: `t${index - added}`,
        txnStatusLog,
        date: new Date(500 * DAY - (index - added) * DAY).toISOString(),
      }))
      .slice(skip, skip + PAGE_SIZE);
    if (isHolding) await new Promise<void>((respond) => held.push({ skip, respond }));
    return new Response(JSON.stringify({ data: { getTransactions: rows } }));
  }) as typeof fetch;
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
});

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

test('a refresh updates opened rows while a page is loading, in whichever order the responses arrive', async () => {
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
  fresh!.respond();
  await settle();
  expect(status(3)).toBe('Cancelled');
  next!.respond();
  await settle();
  expect([result.current.items.length, status(3)]).toEqual([90, 'Cancelled']);

  // The second refresh overtakes the first one, and loads the changes of both.
  held.length = 0;
  act(() => void result.current.refresh('t40'));
  await settle();
  statuses[40] = 'Cancelled';
  act(() => void result.current.refresh('t4'));
  await settle();
  const [old, later] = [held.slice(0, 2), held.slice(2)];
  for (const { respond } of [...later, ...old]) {
    respond();
    await settle();
  }
  expect(status(40)).toBe('Cancelled');
});

test('a refresh updates an opened row that new rows have pushed to the next page', async () => {
  const { result } = renderHook(() => useTransactions(all));
  await settle();
  await act(() => result.current.loadNext());
  [statuses[29], added] = ['Cancelled', 2];
  await act(() => result.current.refresh('t29'));
  const { items } = result.current;
  expect([items.length, items[0]?._id, items[31]?.txnStatusLog]).toEqual([62, 't-2', 'Cancelled']);
});
