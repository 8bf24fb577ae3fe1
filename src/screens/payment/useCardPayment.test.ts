import { act, renderHook } from '@testing-library/react-native';
import { toast } from '../../components/toast/showToast';
import { topUpByCard } from '../../domains/payments/cardTopUp';
import { stores } from '../../stores/stores';
import { useCardPayment } from './useCardPayment';

jest.mock('../../platform/connectivity', () => ({ isConnected: async () => true }));

const { preference, session } = stores;
const root = 'https://pay.kivo.example/';
const amountBreakdown = { totalDuesPaid: 10 };
let sendResponse: (body?: object) => void;

beforeEach(() => {
  jest.useFakeTimers();
  preference.clear();
  toast.set(undefined);
  global.fetch = ((_: string, { body }: RequestInit) =>
    new Promise((resolve) => {
      const data = { getAmountBreakdownForTransferId: { amountBreakdown } };
      if (String(body).includes('query getAmountBreakdownForTransferId'))
        sendResponse = (body = { data }) => resolve(new Response(JSON.stringify(body)));
    })) as typeof fetch;
});
afterEach(() => jest.useRealTimers());

async function payAndLeave(result: string) {
  const { result: follow, unmount } = renderHook(() =>
    useCardPayment(root, { comingFrom: 'Return Funds', depositAmount: 10 }),
  );
  follow.current(`${root}pay-success?${result}`);
  unmount();
  await act(() => jest.advanceTimersByTimeAsync(3000));
}

test.each([
  ['the user who paid', () => undefined, { totalAmount: 10, totalDueAmountInfo: amountBreakdown }],
  ['no user who signs in after that', () => session.clear(), null],
])('Home shows the paid dues to %s', async (_, beforeResponse, notice) => {
  await payAndLeave('transferId=1');
  beforeResponse();
  sendResponse();
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(preference.amountBreakDownForDues).toEqual(notice);
});

test('users whose token has expired while they paid still read that they have paid', async () => {
  session.setTokens('access', 'refresh', 'ann-token', 3600);
  await payAndLeave('transferId=1');
  sendResponse({ errors: [{ message: 'jwt expired' }] });
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(toast.get()?.message).toBe("You've paid $10.00");
});

test.each([
  ['a refund', 'inReview=true&amount=10', 'Refund initiated'],
  ['a payment, even without a breakdown', 'transferId=1', "You've paid $10.00"],
])('after the user has left the screen, a toast reports %s', async (_, result, message) => {
  await payAndLeave(result);
  await act(() => jest.advanceTimersByTimeAsync(11_000));
  expect(toast.get()?.message).toBe(message);
});

test('dues stay locked until their payment is booked, even if the user has left the screen', async () => {
  session.setMoneyState('moving');
  const onEnd = jest.fn();
  void topUpByCard({ comingFrom: 'Return Funds', depositAmount: 10 }).then(onEnd);
  const { result: follow, unmount } = renderHook(() => useCardPayment(root, { comingFrom: 'Return Funds' }));
  follow.current(`${root}pay-success?transferId=1`);
  unmount();
  await act(() => jest.advanceTimersByTimeAsync(2900));
  expect(onEnd).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(100));
  expect(onEnd).toHaveBeenCalled();
});
