import { renderHook } from '@testing-library/react-native';
import { act } from 'react';
import { SecureStaticEnv } from '../../stores/secureEnv';
import { stores } from '../../stores/stores';
import { renewUser } from './renewUser';
import { useUserData } from './useUserData';

jest.mock('../../platform/connectivity', () => ({ isConnected: async () => true }));

const { session, user } = stores;
/** The requests without a response yet, in the order in which they were sent. */
const waiting: ((record: object | undefined) => void)[] = [];

beforeEach(() => {
  jest.useFakeTimers();
  waiting.length = 0;
  SecureStaticEnv.VGS_GRAPHQL_URL = 'https://vault.test/graphql';
  global.fetch = ((_: string, init: RequestInit) =>
    new Promise((resolve) => {
      const respondWith = (data?: object) => resolve(new Response(JSON.stringify({ data })));
      if (String(init.body).includes('deviceCheck')) respondWith({ deviceCheck: { success: true } });
      else waiting.push((record) => respondWith(record && { getUser: record }));
    })) as typeof fetch;
  session.setTokens('access', 'refresh', 'ann-token', 3600);
  user.setUserDetail({ userId: 'ann', phoneNumber: '1' });
});
afterEach(() => {
  jest.runAllTimers();
  jest.useRealTimers();
});
const settle = () => act(() => jest.advanceTimersByTimeAsync(10));
const respond = (request: number, phoneNumber: string) => waiting[request]!({ userId: 'ann', phoneNumber });

test('after a change all screens show the new record, even if the response to an older request arrives later', async () => {
  const pages = [renderHook(useUserData).result, renderHook(useUserData).result];
  await settle();
  expect(waiting).toHaveLength(1);
  const renewed = renewUser();
  await settle();
  expect(waiting).toHaveLength(2);
  respond(1, '2');
  await settle();
  expect(await renewed).toBe(true);
  respond(0, '1');
  await settle();
  for (const page of pages)
    expect(page.current).toMatchObject({ data: { phoneNumber: '2' }, isLoading: false });
});

test('if the request for a new record fails, the next screen sends it again at once', async () => {
  const renewed = renewUser();
  await settle();
  waiting[0]!(undefined);
  expect(await renewed).toBe(false);
  const { result } = renderHook(useUserData);
  await settle();
  respond(1, '3');
  await settle();
  expect(result.current.data).toMatchObject({ phoneNumber: '3' });
  renderHook(useUserData);
  await settle();
  expect(waiting).toHaveLength(2);
});

const waitsForPhone = { kycCheck: 'pending', sardineStatus: 'pending' };

test.each<[string, object, boolean, isNewRecordLost?: boolean]>([
  ['was closed on another phone', { userLoanStatus: 0, userAccountStatus: 'deactivated' }, false],
  [
    'was closed while it needed a check of this phone',
    { userLoanStatus: 0, userAccountStatus: 'deactivated', ...waitsForPhone },
    false,
  ],
  ['was blocked', { userLoanStatus: 0, kycCheck: 'blocked' }, false],
  ['needs another identity check', { kycCheck: 'pending' }, false],
  ['needs a check of this phone', waitsForPhone, true],
  ['needs a check of this phone, after which its record fails to load,', waitsForPhone, true, true],
  ['waits for the cash advance', { userLoanStatus: 9, kycCheck: 'qualified' }, true],
])('an account that %s while the app is open', async (_, changes, mayStay, isNewRecordLost = false) => {
  session.setIsAuthenticated(true);
  const renewed = renewUser();
  await settle();
  waiting[0]!({ userId: 'ann', isKycCompleted: true, ...changes });
  await settle();
  // Only requested after the check of the phone.
  waiting[1]?.(isNewRecordLost ? undefined : { userId: 'ann', isKycCompleted: true, kycCheck: 'qualified' });
  await settle();
  await renewed;
  expect(session.isAuthenticated).toBe(mayStay);
});
