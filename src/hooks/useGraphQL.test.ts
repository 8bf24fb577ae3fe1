import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { type ComponentProps, createElement, type ReactNode } from 'react';
import { graphQLFetcher } from '../api/graphQLFetcher';
import { graphql } from '../operations/graphql';
import { fundsSummaryQuery } from '../operations/wallet';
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

const mutation = graphql(`mutation { markNotificationsRead }`);
const notifications = graphql(`
  query userNotifications($input: UserNotificationInput) {
    userNotifications(input: $input)
  }
`);

const requests: { page?: number }[] = [];
let backend: () => object | Promise<object>;

beforeEach(() => {
  jest.useFakeTimers();
  mockIsOnline = true;
  requests.length = 0;
  global.fetch = (async (_: string, { body }: RequestInit) => {
    const { query, variables } = JSON.parse(String(body));
    if (query.includes('mutation')) return new Response('{"data": {}}');
    requests.push(variables?.input);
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

test('data stays during a refetch and after a failed one, and is dropped when another user signs in', async () => {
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

test('a late response for earlier variables never replaces newer data', async () => {
  const responses: ((response: object) => void)[] = [];
  backend = () => new Promise((resolve) => responses.push(resolve));
  const { result, rerender } = renderHook(
    ({ page }: { page: number }) => useGraphQL(notifications, { variables: { input: { page } } }),
    { initialProps: { page: 1 } },
  );
  await settle();
  rerender({ page: 2 });
  await settle();
  expect(requests).toEqual([{ page: 1 }, { page: 2 }]);
  responses[1]!({ data: { userNotifications: ['second'] } });
  await settle();
  responses[0]!({ data: { userNotifications: ['first'] } });
  await settle();
  expect(result.current.data).toEqual({ userNotifications: ['second'] });
});

test('a query fails offline, and is sent again when the connection returns', async () => {
  backend = () => balance(5);
  mockIsOnline = false;
  const { result } = renderHook(() => useGraphQL(fundsSummaryQuery));
  await settle();
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true });
  mockIsOnline = true;
  for (const notify of mockListeners) notify(true);
  await settle();
  expect(result.current).toMatchObject({ ...balance(5), hasFailed: false });
  expect(requests).toHaveLength(1);
});

test('the components of a screen share one request; after a mutation the query is sent again', async () => {
  backend = () => balance(5);
  const show = () => renderHook(() => useGraphQL(fundsSummaryQuery)).result;
  const components = [show(), show()];
  await settle();
  // A component that appears after the response has arrived.
  components.push(show());
  await settle();
  expect(requests).toHaveLength(1);
  for (const component of components) expect(component.current).toMatchObject(balance(5));

  backend = () => balance(9);
  await act(async () => {
    const changing = graphQLFetcher(mutation);
    await jest.advanceTimersByTimeAsync(10);
    await changing;
  });
  expect(show().current.isLoading).toBe(true);
  await settle(1000);
  await act(async () => void (await Promise.all(components.map((component) => component.current.reload()))));
  for (const component of components) expect(component.current).toMatchObject(balance(9));
  expect(requests).toHaveLength(3);
});

test('an expired token ends the session even if the screen in front shares the request of a covered one', async () => {
  backend = () => ({ errors: [{ message: 'jwt expired' }] });
  const value = { isFocused: () => false } as unknown as ComponentProps<typeof NavigationContext>['value'];
  const wrapper = ({ children }: { children: ReactNode }) =>
    createElement(NavigationContext, { value }, children);
  renderHook(() => useGraphQL(fundsSummaryQuery), { wrapper });
  renderHook(() => useGraphQL(fundsSummaryQuery));
  await settle();
  expect(stores.session.idToken).toBeNull();
});

test('after one successful retry, all other failed queries are retried too', async () => {
  backend = () => refused;
  const funds = renderHook(() => useGraphQL(fundsSummaryQuery)).result;
  const messages = renderHook(() => useGraphQL(notifications)).result;
  const unmounted = renderHook(() => useGraphQL(notifications, { variables: { input: { page: 7 } } }));
  await settle();
  expect([funds.current.hasFailed, messages.current.hasFailed]).toEqual([true, true]);
  unmounted.unmount();
  requests.length = 0;

  // A retry that fails doesn't cause others.
  await act(async () => expect(await funds.current.reload()).toBe(false));
  await settle();
  expect(requests).toHaveLength(1);

  backend = () => balance(5);
  await act(async () => expect(await funds.current.reload()).toBe(true));
  await settle();
  expect(messages.current).toMatchObject({ ...balance(5), hasFailed: false });
  expect(requests).toHaveLength(3);
});
