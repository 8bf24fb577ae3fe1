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

/** What the backend says to each call. A test may hold an answer back. */
let backend: Record<string, () => unknown>;
const asked: string[] = [];
const { session } = stores;

beforeEach(() => {
  jest.useFakeTimers();
  asked.length = 0;
  backend = {
    getDepositoryAccounts: () => [account],
    getPrimaryBankAccount: () => account,
    getUserLinkedCards: () => [{ ...card, _id: 'c0', linkedAccountId: 'a0' }, card],
  };
  global.fetch = (async (_: string, init: RequestInit) => {
    const { query } = JSON.parse(String(init.body));
    const name = Object.keys(backend).find((field) => query.includes(field)) ?? 'other';
    asked.push(name);
    const answer = await backend[name]?.();
    return new Response(JSON.stringify(answer === undefined ? {} : { data: { [name]: answer } }));
  }) as typeof fetch;
  session.setTokens('access', 'refresh', 'ann-token', 3600);
});
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTimeAsync(600));

test('the card of the primary account is found, kept for the session, and forgotten when it is gone', async () => {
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

  // A failed look keeps what is known.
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

test('without a primary account no card is the primary one, not even a card that names no account', async () => {
  backend.getPrimaryBankAccount = () => null;
  backend.getUserLinkedCards = () => [{ ...card, linkedAccountId: undefined }];
  const { result } = renderHook(usePrimaryDebitCard);
  await settle();
  expect(result.current).toMatchObject({
    primaryDebitCardDetails: null,
    availableCardMethods: [{ _id: 'c1' }],
  });
});

test('without an account no card is asked for', async () => {
  backend.getDepositoryAccounts = () => [];
  const { result } = renderHook(usePrimaryDebitCard);
  await settle();
  expect(result.current).toMatchObject({ loading: false, primaryDebitCardDetails: null });
  expect(asked).toEqual(['getDepositoryAccounts']);
});

test('a card that arrives after the sign-out is nobody’s', async () => {
  let answer = (_: unknown) => {};
  backend.getUserLinkedCards = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  renderHook(usePrimaryDebitCard);
  await settle();
  await act(async () => {
    const out = signOut();
    await jest.advanceTimersByTimeAsync(10_000);
    await out;
    answer([card]);
  });
  await settle();
  expect(session.primaryDebitCardDetails).toBeNull();
});

test('a card that names no account is nobody’s primary card', async () => {
  backend.getPrimaryBankAccount = () => null;
  backend.getUserLinkedCards = () => [{ ...card, linkedAccountId: undefined }];
  const { result } = renderHook(usePrimaryDebitCard);
  await settle();
  expect(result.current).toMatchObject({ loading: false, primaryDebitCardDetails: null });
});

test('banks that need a new sign-in are told apart; a failed look keeps them', async () => {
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
