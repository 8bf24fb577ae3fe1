import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { createPaymentNotices, takeArrival } from './paymentNotices';

const { global, session } = stores;
const receipt = { transferId: 'from-xia', amount: 20, isPreApproved: false };
const answer = { data: { receiveMoneyViaEmailSMS: receipt } };
const waiting = () => global.paymentLinks.map(({ nid }) => nid);
const noticesOf = (fetch: () => Promise<unknown>) => createPaymentNotices(fetch as GraphQLFetch, jest.fn());

beforeEach(() => {
  session.clear();
  for (const nid of waiting()) global.removePaymentLink(nid);
});

test('what a payment link has brought is for whoever opened it, and holds nobody else’s link up', async () => {
  const { nav } = services;
  global.addPaymentLink('a-link');
  await noticesOf(async () => answer).claimOpened();
  expect(takeArrival()?.receipt).toEqual(receipt);
  expect(takeArrival()).toBeUndefined();

  await noticesOf(async () => answer).claimOpened();
  nav.closeAllScreens();
  expect(takeArrival()).toBeUndefined();

  let answerLate = (_: unknown) => {};
  const late = noticesOf(() => new Promise((resolve) => (answerLate = resolve))).claimOpened();
  nav.closeAllScreens();
  const next = jest.fn(async () => answer);
  await noticesOf(next).claimOpened();
  expect(next).toHaveBeenCalledTimes(1);
  expect(takeArrival()?.receipt).toEqual(receipt);
  answerLate({ isError: true, error: { message: 'Not yours' } });
  await late;
  expect(waiting()).toEqual(['a-link']);
});

/** A backend with payments that are approved already, as they are claimed and fetched by a link. */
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

test('a link whose money can’t be fetched without a connection is kept for another try', async () => {
  const { fetch, credited } = backend();
  fetch.mockImplementationOnce(fetch.getMockImplementation()!).mockResolvedValueOnce(undefined);
  global.addPaymentLink('a-link');
  await createPaymentNotices(fetch, jest.fn()).claimOpened();
  expect(fetch).toHaveBeenCalledTimes(2);
  expect(credited).toEqual([]);
  expect(global.paymentLinks).toMatchObject([{ nid: 'a-link', isDoubtful: false }]);
});

test('links that are opened while one is credited or other money moves are credited after that, each once', async () => {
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

test('a link that waits for other money credits nobody who has signed in meanwhile', async () => {
  const { fetch, credited } = backend();
  session.setMoneyState('moving');
  global.addPaymentLink('a-link');
  const claiming = createPaymentNotices(fetch, jest.fn()).claimOpened();
  await new Promise(setImmediate);
  session.clear();
  services.nav.closeAllScreens();
  await claiming;
  expect(credited).toEqual([]);
  expect(waiting()).toEqual(['a-link']);
});
