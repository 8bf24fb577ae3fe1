import { showToast } from '../../components/toast/showToast';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { stores } from '../../stores/stores';
import { createPaymentNotices, takeArrival } from './paymentNotices';

jest.mock('../../components/toast/showToast', () => ({ showToast: jest.fn() }));

const { global, session } = stores;
const receipt = { transferId: 'from-xia', amount: 20, isPreApproved: false };
const response = { data: { receiveMoneyViaEmailSMS: receipt } };
const waiting = () => global.paymentLinks.map(({ nid }) => nid);
const noticesOf = (fetch: () => Promise<unknown>) => createPaymentNotices(fetch as GraphQLFetch, jest.fn());

beforeEach(() => {
  jest.mocked(showToast).mockClear();
  session.clear();
  for (const nid of waiting()) global.removePaymentLink(nid);
});

test('the payment of a link is shown only to the user who opened it, and doesn’t block another user’s links', async () => {
  global.addPaymentLink('a-link');
  await noticesOf(async () => response).claimOpened();
  expect(takeArrival()?.receipt).toEqual(receipt);
  expect(takeArrival()).toBeUndefined();

  await noticesOf(async () => response).claimOpened();
  session.clear();
  expect(takeArrival()).toBeUndefined();

  let respondLate = (_: unknown) => {};
  const late = noticesOf(() => new Promise((resolve) => (respondLate = resolve))).claimOpened();
  session.clear();
  const next = jest.fn(async () => response);
  await noticesOf(next).claimOpened();
  expect(next).toHaveBeenCalledTimes(1);
  expect(takeArrival()?.receipt).toEqual(receipt);
  respondLate({ isError: true, error: { message: 'Not yours' } });
  await late;
  expect(waiting()).toEqual(['a-link']);
});

/** A backend whose payments are approved already: a link claims a payment first, and then credits it. */
function backend() {
  const credited: string[] = [];
  const fetch = jest.fn(
    async (_: unknown, { variables }: { variables?: { input: Record<string, string> } }) => {
      const { transferId, internalTransferId } = variables!.input;
      if (transferId)
        return { data: { receiveMoneyViaEmailSMS: { transferId, amount: 9, isPreApproved: true } } };
      credited.push(internalTransferId!);
      return { data: { receiveMoney: { success: true } } };
    },
  );
  return { credited, fetch: fetch as unknown as GraphQLFetch & jest.Mock };
}

test('a link is kept if its payment can’t be credited without a connection', async () => {
  const { fetch, credited } = backend();
  fetch.mockImplementationOnce(fetch.getMockImplementation()!).mockResolvedValueOnce(undefined);
  global.addPaymentLink('a-link');
  await createPaymentNotices(fetch, jest.fn()).claimOpened();
  expect(fetch).toHaveBeenCalledTimes(2);
  expect(credited).toEqual([]);
  expect(global.paymentLinks).toMatchObject([{ nid: 'a-link', isDoubtful: false }]);
});

test('links that are opened while other money moves are credited after that, each once', async () => {
  const { fetch, credited } = backend();
  const notices = createPaymentNotices(fetch, jest.fn());
  session.setMoneyState('moving');
  global.addPaymentLink('first');
  const claiming = notices.claimOpened();
  global.addPaymentLink('second');
  await notices.claimOpened();
  await new Promise(setImmediate);
  expect(credited).toEqual([]);
  session.setMoneyState(null);
  await claiming;
  expect(credited).toEqual(['first', 'second']);
  expect([takeArrival()?.nid, takeArrival()?.nid]).toEqual(['first', 'second']);
  expect(waiting()).toEqual([]);
});

test('a link that waits for another movement of money isn’t credited to a user who signs in meanwhile', async () => {
  const { fetch, credited } = backend();
  session.setMoneyState('moving');
  global.addPaymentLink('a-link');
  const claiming = createPaymentNotices(fetch, jest.fn()).claimOpened();
  await new Promise(setImmediate);
  session.clear();
  await claiming;
  expect(credited).toEqual([]);
  expect(waiting()).toEqual(['a-link']);
});

test('a link isn’t reported as expired if its payment can have arrived by the sender’s approval', async () => {
  const claim = async (state: 'inProgress' | 'expired') => {
    const claimed = { data: { receiveMoneyViaEmailSMS: { ...receipt, [state]: true } } };
    await noticesOf(async () => claimed).claimOpened();
  };
  global.addPaymentLink('a-link');
  await claim('inProgress');
  expect(waiting()).toEqual(['a-link']);
  await claim('expired');
  expect(waiting()).toEqual([]);
  expect(showToast).not.toHaveBeenCalled();

  global.addPaymentLink('another-link');
  await claim('expired');
  expect(showToast).toHaveBeenCalledTimes(1);
});
