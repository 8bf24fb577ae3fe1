import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { createPaymentNotices, takeArrived } from './paymentNotices';

const receipt = { transferId: 'from-xia', amount: 20, isPreApproved: false };
const answer = { data: { receiveMoneyViaEmailSMS: receipt } };

test('what a payment link has brought is for whoever opened it, and holds nobody else’s link up', async () => {
  const { nav } = services;
  const noticesOf = (fetch: () => Promise<unknown>) => createPaymentNotices(fetch as GraphQLFetch, jest.fn());
  stores.global.setNid('a-link');
  await noticesOf(async () => answer).claimOpened();
  expect(takeArrived()).toEqual(receipt);
  expect(takeArrived()).toBeUndefined();

  await noticesOf(async () => answer).claimOpened();
  nav.closeAllScreens();
  expect(takeArrived()).toBeUndefined();

  let answerLate = (_: unknown) => {};
  const late = noticesOf(() => new Promise((resolve) => (answerLate = resolve))).claimOpened();
  nav.closeAllScreens();
  const next = jest.fn(async () => answer);
  await noticesOf(next).claimOpened();
  expect(next).toHaveBeenCalledTimes(1);
  expect(takeArrived()).toEqual(receipt);
  answerLate({ isError: true, error: { message: 'Not yours' } });
  await late;
  expect(stores.global.nid).toBe('a-link');
});

test('a link whose money can’t be fetched without a connection is kept for another try', async () => {
  const approved = { data: { receiveMoneyViaEmailSMS: { ...receipt, isPreApproved: true } } };
  const fetch = jest.fn().mockResolvedValueOnce(approved).mockResolvedValueOnce(undefined);
  stores.global.setNid('a-link');
  await createPaymentNotices(fetch, jest.fn()).claimOpened();
  expect(fetch).toHaveBeenCalledTimes(2);
  expect(stores.global.nid).toBe('a-link');
});
