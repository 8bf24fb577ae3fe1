import { act, renderHook } from '@testing-library/react-native';
import { signOut } from '../../security/useSignOut';
import { stores } from '../../stores/stores';
import { useGetUserInstitutions } from './useGetUserInstitutions';
import { usePrimaryDebitCard } from './usePrimaryDebitCard';

jest.mock('../../platform/connectivity', () => ({
  isConnected: async () => true,
  onConnectivity: () => () => undefined,
}));
let mockFocus: () => void;
jest.mock('@react-navigation/native', () => {
  const { useEffect } = jest.requireActual('react');
  return {
    ...jest.requireActual('@react-navigation/native'),
    useFocusEffect: (onFocus: () => void) => {
      mockFocus = onFocus;
      useEffect(onFocus, [onFocus]);
    },
  };
});

const account = { _id: 'a1', accountName: 'Everyday', mask: '1111', accountSubType: 'checking' };
const card = { _id: 'c1', linkedAccountId: 'a1', brand: 'visa', lastFour: '4242', cardType: 'debit' };

/** The backend's data by operation name. A test can return a promise to delay a response. */
let backend: Record<string, () => unknown>;
const requested: string[] = [];
const { session } = stores;

beforeEach(() => {
  jest.useFakeTimers();
  requested.length = 0;
  backend = {
    getDepositoryAccounts: () => [account],
    getPrimaryBankAccount: () => account,
    getUserLinkedCards: () => [{ ...card, _id: 'c0', linkedAccountId: 'a0' }, card],
  };
  global.fetch = (async (_: string, init: RequestInit) => {
    const { query } = JSON.parse(String(init.body));
    const name = Object.keys(backend).find((field) => query.includes(field)) ?? 'other';
    requested.push(name);
    const data = await backend[name]?.();
    return new Response(JSON.stringify(data === undefined ? {} : { data: { [name]: data } }));
  }) as typeof fetch;
  session.setTokens('access', 'refresh', 'ann-token', 3600);
});
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTimeAsync(600));

test('the card of the primary account is saved in the session, and removed from it when the account has no card', async () => {
  const { result } = renderHook(usePrimaryDebitCard);
  expect(result.current.loading).toBe(true);
  await settle();
  expect(result.current).toMatchObject({
    loading: false,
    primaryDebitCardInfoDisplay: 'VISA 4242',
    primaryDebitCardType: 'debit card',
    availableCardMethods: [{ _id: 'c0' }, { _id: 'c1' }],
  });
  expect(session.primaryDebitCardDetails).toMatchObject({ _id: 'c1' });

  // After a failed request the last card is still shown.
  backend.getUserLinkedCards = () => undefined;
  act(mockFocus);
  await settle();
  expect(result.current).toMatchObject({ hasFailed: true, primaryDebitCardDetails: { _id: 'c1' } });

  backend.getUserLinkedCards = () => [];
  act(mockFocus);
  await settle();
  expect(result.current).toMatchObject({ primaryDebitCardDetails: null, primaryDebitCardInfoDisplay: null });
  expect(session.primaryDebitCardDetails).toBeNull();
});

test('without a primary account there is no primary card, even if a card has no linked account', async () => {
  backend.getPrimaryBankAccount = () => null;
  backend.getUserLinkedCards = () => [{ ...card, linkedAccountId: undefined }];
  const { result } = renderHook(usePrimaryDebitCard);
  await settle();
  expect(result.current).toMatchObject({
    primaryDebitCardDetails: null,
    availableCardMethods: [{ _id: 'c1' }],
  });
});

test('without a bank account no cards are requested', async () => {
  backend.getDepositoryAccounts = () => [];
  const { result } = renderHook(usePrimaryDebitCard);
  await settle();
  expect(result.current).toMatchObject({ loading: false, primaryDebitCardDetails: null });
  expect(requested).toEqual(['getDepositoryAccounts']);
});

test('a card that arrives after the sign-out is not stored', async () => {
  let respond = (_: unknown) => {};
  backend.getUserLinkedCards = () =>
    new Promise((resolve) => {
      respond = resolve;
    });
  renderHook(usePrimaryDebitCard);
  await settle();
  await act(async () => {
    const out = signOut();
    await jest.advanceTimersByTimeAsync(10_000);
    await out;
    respond([card]);
  });
  await settle();
  expect(session.primaryDebitCardDetails).toBeNull();
});

test('a card without a linked account is never the primary card', async () => {
  backend.getPrimaryBankAccount = () => null;
  backend.getUserLinkedCards = () => [{ ...card, linkedAccountId: undefined }];
  const { result } = renderHook(usePrimaryDebitCard);
  await settle();
  expect(result.current).toMatchObject({ loading: false, primaryDebitCardDetails: null });
});

test('banks that need a new sign-in are listed separately, also after a failed request', async () => {
  backend.getUserInstitutions = () => [
    { status: 'active', hasChecking: true },
    { status: 'invalid', hasChecking: true },
    { status: 'inactive', hasChecking: false },
  ];
  const { result } = renderHook(useGetUserInstitutions);
  await settle();
  expect(result.current).toMatchObject({ isLoading: false, noOfUserInstitutions: 2 });
  expect(result.current.inActiveOrInvalidInstitutions).toHaveLength(2);

  backend.getUserInstitutions = () => undefined;
  act(mockFocus);
  await settle();
  expect(result.current).toMatchObject({ isLoading: false, hasFailed: true, noOfUserInstitutions: 2 });
});
