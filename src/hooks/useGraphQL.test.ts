import { act, renderHook } from '@testing-library/react-native';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { graphql } from '../operations/graphql';
import { fundsSummaryQuery } from '../operations/shared';
import { stores } from '../stores/stores';
import { useGraphQL } from './useGraphQL';

let mockIsOnline = true;
const mockListeners = new Set<(isOnline: boolean) => void>();
jest.mock('../platform/connectivity', () => ({
  isConnected: async () => mockIsOnline,
  onConnectivity: (listener: (isOnline: boolean) => void) => {
    mockListeners.add(listener);
    listener(mockIsOnline);
    return () => mockListeners.delete(listener);
  },
}));

const change = graphql(`mutation { markNotificationsRead }`);
const notifications = graphql(`
  query userNotifications($input: UserNotificationInput) {
    userNotifications(input: $input)
  }
`);

const asked: { page?: number }[] = [];
let backend: () => object | Promise<object>;

beforeEach(() => {
  jest.useFakeTimers();
  mockIsOnline = true;
  asked.length = 0;
  global.fetch = (async (_: string, { body }: RequestInit) => {
    const { query, variables } = JSON.parse(String(body));
    if (query.includes('mutation')) return new Response('{"data": {}}');
    asked.push(variables?.input);
    return new Response(JSON.stringify(await backend()));
  }) as typeof fetch;
  stores.session.setTokens('access', 'refresh', 'ann-token', 3600);
});
afterEach(async () => {
  await settle(1000);
  jest.useRealTimers();
});

const settle = (ms = 100) => act(() => jest.advanceTimersByTimeAsync(ms));
const balance = (walletBalance: number) => ({ data: { fundsSummary: { walletBalance } } });
const refused = { errors: [{ message: 'Later', extensions: { code: 'BUSY' } }] };

test('what was shown stays while the same is loaded anew or fails, and goes with the person', async () => {
  backend = () => refused;
  const { result } = renderHook(() => useGraphQL(fundsSummaryQuery));
  expect(result.current).toMatchObject({ isLoading: true, hasFailed: false });
  await settle();
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true, error: { code: 'BUSY' } });
  expect(result.current.data).toBeUndefined();

  backend = () => balance(5);
  await act(async () => expect(await result.current.reload()).toBe(true));
  expect(result.current).toMatchObject({ ...balance(5), isLoading: false, hasFailed: false });

  backend = () => refused;
  await settle();
  await act(async () => expect(await result.current.reload()).toBe(false));
  expect(result.current).toMatchObject({ ...balance(5), isLoading: false, hasFailed: true });

  backend = () => balance(7);
  act(() => stores.session.setTokens('access', 'refresh', 'bob-token', 3600));
  expect(result.current).toMatchObject({ data: undefined, isLoading: true, hasFailed: false });
  await settle();
  expect(result.current).toMatchObject(balance(7));
});

test('an answer for an earlier filter is never shown for the next one', async () => {
  const answers: ((answer: object) => void)[] = [];
  backend = () => new Promise((resolve) => answers.push(resolve));
  const { result, rerender } = renderHook(
    ({ page }: { page: number }) => useGraphQL(notifications, { variables: { input: { page } } }),
    { initialProps: { page: 1 } },
  );
  await settle();
  rerender({ page: 2 });
  await settle();
  expect(asked).toEqual([{ page: 1 }, { page: 2 }]);
  answers[1]!({ data: { userNotifications: ['second'] } });
  await settle();
  answers[0]!({ data: { userNotifications: ['first'] } });
  await settle();
  expect(result.current.data).toEqual({ userNotifications: ['second'] });
});

test('offline counts as failed, and the page loads by itself once the connection is back', async () => {
  backend = () => balance(5);
  mockIsOnline = false;
  const { result } = renderHook(() => useGraphQL(fundsSummaryQuery));
  await settle();
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true });
  mockIsOnline = true;
  for (const tell of mockListeners) tell(true);
  await settle();
  expect(result.current).toMatchObject({ ...balance(5), hasFailed: false });
  expect(asked).toHaveLength(1);
});

test('the parts of one page ask once; after a change everybody asks anew', async () => {
  backend = () => balance(5);
  const show = () => renderHook(() => useGraphQL(fundsSummaryQuery)).result;
  const parts = [show(), show()];
  await settle();
  // A part that the page shows once it has loaded.
  parts.push(show());
  await settle();
  expect(asked).toHaveLength(1);
  for (const part of parts) expect(part.current).toMatchObject(balance(5));

  backend = () => balance(9);
  await act(async () => {
    const changing = graphQLFetcher(change);
    await jest.advanceTimersByTimeAsync(10);
    await changing;
  });
  expect(show().current.isLoading).toBe(true);
  await settle(1000);
  await act(async () => void (await Promise.all(parts.map((part) => part.current.reload()))));
  for (const part of parts) expect(part.current).toMatchObject(balance(9));
  expect(asked).toHaveLength(3);
});

test('what failed together comes back together: one press on "Try again" is enough', async () => {
  backend = () => refused;
  const funds = renderHook(() => useGraphQL(fundsSummaryQuery)).result;
  const messages = renderHook(() => useGraphQL(notifications)).result;
  const left = renderHook(() => useGraphQL(notifications, { variables: { input: { page: 7 } } }));
  await settle();
  expect([funds.current.hasFailed, messages.current.hasFailed]).toEqual([true, true]);
  left.unmount();
  asked.length = 0;

  // Another failure wakes nobody.
  await act(async () => expect(await funds.current.reload()).toBe(false));
  await settle();
  expect(asked).toHaveLength(1);

  backend = () => balance(5);
  await act(async () => expect(await funds.current.reload()).toBe(true));
  await settle();
  expect(messages.current).toMatchObject({ ...balance(5), hasFailed: false });
  expect(asked).toHaveLength(3);
});
