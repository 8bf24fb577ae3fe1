import { act, renderHook } from '@testing-library/react-native';
import { stores } from '../../stores/stores';
import { PAGE_SIZE } from './pagedList';
import { useTransactions } from './useTransactions';

jest.mock('../../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity: () => () => undefined,
}));

const all = { searchText: '', selectedAccounts: {}, onlyKivo: false };
const HOUR = 3600 * 1000;

interface Row {
  _id: string;
  txnStatusLog: string;
  date: string;
}

/** The backend's list. A request reads it when it arrives, even if its response is held back. */
let listed: Row[];
/** Requests whose responses are held back. */
let held: { respond: () => void }[];
let isHolding: boolean;
let isFailing: boolean;
let requests: number;
/** Each page begins with this many rows of the previous one. */
let overlap: number;

/** Adds a row every few hours, back from the newest one. The names of the rows are their numbers after `name`. */
function add(name: string, count: number, newest: number, hours: number): void {
  const rows = Array.from({ length: count }, (_, index) => ({
    _id: `${name}${index}`,
    txnStatusLog: 'In Progress',
    date: new Date((newest - index * hours) * HOUR).toISOString(),
  }));
  listed = [...listed, ...rows].sort((a, b) => b.date.localeCompare(a.date));
}

function cancel(id: string): void {
  listed = listed.map((row) => (row._id === id ? { ...row, txnStatusLog: 'Cancelled' } : row));
}

beforeEach(() => {
  [listed, held, isHolding, isFailing, requests, overlap] = [[], [], false, false, 0, 0];
  global.fetch = (async (_: string, init: RequestInit) => {
    const { skip } = JSON.parse(String(init.body)).variables.input;
    const start = skip - (skip / PAGE_SIZE) * overlap;
    const rows = listed.slice(start, start + PAGE_SIZE);
    requests += 1;
    if (isFailing) return new Response('', { status: 500 });
    if (isHolding) await new Promise<void>((respond) => held.push({ respond }));
    return new Response(JSON.stringify({ data: { getTransactions: rows } }));
  }) as typeof fetch;
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
});

const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));

async function openList(pages: number) {
  const { result } = renderHook(() => useTransactions(all));
  await settle();
  for (let page = 2; page <= pages; page++) await act(() => result.current.loadNext());
  return result;
}

test('a refresh updates rows while a page is loading, in whichever order the responses arrive', async () => {
  add('t', 100, 9000, 24);
  const result = await openList(2);
  const status = (row: number) => result.current.items[row]?.txnStatusLog;

  isHolding = true;
  act(() => void result.current.loadNext());
  cancel('t3');
  act(() => void result.current.refresh());
  await settle();
  const [next, ...fresh] = held;
  for (const { respond } of fresh) respond();
  await settle();
  expect(status(3)).toBe('Cancelled');
  isHolding = false;
  next!.respond();
  await settle();
  expect([result.current.items.length, status(3)]).toEqual([90, 'Cancelled']);

  // The second refresh overtakes the first one, and loads the changes of both.
  [held, isHolding] = [[], true];
  act(() => void result.current.refresh());
  await settle();
  const old = held.splice(0);
  cancel('t40');
  act(() => void result.current.refresh());
  await settle();
  for (const { respond } of [...held, ...old]) {
    respond();
    await settle();
  }
  expect(status(40)).toBe('Cancelled');
});

test('a refresh updates a row that new rows have pushed to the next page', async () => {
  add('t', 100, 9000, 24);
  const result = await openList(3);
  cancel('t29');
  add('new', 2, 9100, 24);
  await act(() => result.current.refresh());
  const { items } = result.current;
  expect([items.length, items[0]?._id, items[31]?.txnStatusLog]).toEqual([90, 'new0', 'Cancelled']);
});

// Each bank is linked while the list is open.
describe.each<
  [string, { own: [count: number, hours: number]; pages: number; bank: [number, number, number] }]
>([
  ['a first bank', { own: [3, 9], pages: 1, bank: [200, 8999, 7] }],
  ['a first bank, after a long time with few payments', { own: [50, 100], pages: 1, bank: [200, 8999, 7] }],
  ['a second bank', { own: [400, 9], pages: 3, bank: [400, 8999, 11] }],
  ['a second bank that was last used long ago', { own: [400, 9], pages: 5, bank: [400, 8500, 5] }],
  ['a second bank, with all other rows loaded', { own: [60, 9], pages: 3, bank: [200, 8999, 5] }],
])('the list misses no transaction of %s', (_, { own: [count, hours], pages, bank }) => {
  test.each(['comes back to the list', 'scrolls on'])('when the user %s', async (action) => {
    add('own', count, 9000, hours);
    const result = await openList(pages);
    add('bank', ...bank);
    if (action !== 'scrolls on' || !result.current.hasMore) await act(() => result.current.refresh());
    const ids = (rows: readonly { _id: string }[]) => rows.map(({ _id }) => _id);
    while (result.current.hasMore) {
      await act(() => result.current.loadNext());
      expect(ids(result.current.items)).toEqual(ids(listed.slice(0, result.current.items.length)));
    }
    expect(result.current.items).toHaveLength(listed.length);
  });
});

test('a page that was loading during a refresh is loaded again if the rows before it have changed', async () => {
  add('own', 400, 9000, 9);
  const result = await openList(2);
  isHolding = true;
  act(() => void result.current.loadNext());
  await settle();
  isHolding = false;
  add('bank', 400, 8999, 11);
  await act(() => result.current.refresh());
  held[0]!.respond();
  await settle();
  expect(result.current.items.map(({ _id }) => _id)).toEqual(listed.slice(0, 90).map(({ _id }) => _id));
});

test('rows that are missing after a failed refresh come with the next page', async () => {
  add('own', 200, 9000, 24);
  const result = await openList(2);
  add('bank', 10, 8999, 24);
  isFailing = true;
  await act(() => result.current.refresh());
  // The next page shows no change: as many rows were removed from the earlier ones as were added.
  listed = listed.filter(({ _id }) => !/^own[0-9]$/.test(_id));
  isFailing = false;
  await act(() => result.current.loadNext());
  expect(result.current.items.map(({ _id }) => _id)).toEqual(listed.slice(0, 90).map(({ _id }) => _id));
});

test('a backend that repeats rows at the border of two pages costs one refresh, not one for each page', async () => {
  add('own', 600, 9000, 24);
  overlap = 1;
  const result = await openList(10);
  expect([result.current.items.length, requests]).toEqual([291, 12]);
  add('new', 1, 9100, 24);
  await act(() => result.current.loadNext());
  expect(result.current.items[0]?._id).toBe('new0');
});
