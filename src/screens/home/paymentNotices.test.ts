import { showToast } from '../../components/toast/showToast';
import { SESSION_ENDED } from '../../constants/messages';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { stores } from '../../stores/stores';
import { createPaymentNotices } from './paymentNotices';

jest.mock('../../components/toast/showToast', () => ({ showToast: jest.fn() }));

const { global, session, user } = stores;
const receipt = { transferId: 'from-xia', amount: 20, isPreApproved: false };
const response = { data: { receiveMoneyViaEmailSMS: receipt } };
const waiting = () => global.paymentLinks.map(({ nid }) => nid);
const noticesOf = (fetch: () => Promise<unknown>) => createPaymentNotices(fetch as GraphQLFetch, jest.fn());

/** Opens Home, and returns the payment whose sheet it shows. `close` closes that sheet. */
function openHome() {
  const openSheet = jest.fn();
  const { showNext, sheetClosed } = createPaymentNotices(jest.fn(), openSheet);
  showNext(false);
  const shown: string | undefined = openSheet.mock.lastCall?.[1].moneyReceipt.transferId;
  return { shown, close: sheetClosed };
}

beforeEach(() => {
  jest.mocked(showToast).mockClear();
  session.clear();
  for (const nid of waiting()) global.removePaymentLink(nid);
});

test('the payment of a link is shown only to the user who opened it, and doesn’t block another user’s links', async () => {
  global.addPaymentLink('a-link');
  await noticesOf(async () => response).claimOpened();
  expect(openHome().shown).toBe('from-xia');
  session.clear();
  expect(openHome().shown).toBeUndefined();

  let respondLate = (_: unknown) => {};
  const late = noticesOf(() => new Promise((resolve) => (respondLate = resolve))).claimOpened();
  session.clear();
  const next = jest.fn(async () => response);
  await noticesOf(next).claimOpened();
  expect(next).toHaveBeenCalledTimes(1);
  expect(openHome().shown).toBe('from-xia');
  respondLate({ isError: true, error: { message: 'Not yours' } });
  await late;
  expect(waiting()).toEqual(['a-link']);
});

test.each(['claimOpened', 'findNew'] as const)(
  'a payment that `%s` has found is shown by each new Home until the user closes its sheet',
  async (find) => {
    global.addPaymentLink('a-link');
    const found = { data: { ...response.data, fetchRecentMoneyReceipts: [receipt] } };
    await noticesOf(async () => found)[find]();
    expect(openHome().shown).toBe('from-xia');
    const { shown, close } = openHome();
    expect(shown).toBe('from-xia');
    close();
    expect(openHome().shown).toBeUndefined();
  },
);

test('a payment that the user hasn’t seen when their session ends is shown after their next sign-in, and to nobody else', async () => {
  const signIn = (userId: string) => {
    session.clear();
    user.clear();
    user.setUserDetail({ userId });
  };
  signIn('yan');
  await noticesOf(async () => ({ data: { fetchRecentMoneyReceipts: [receipt] } })).findNew();
  signIn('ann');
  expect(openHome().shown).toBeUndefined();
  signIn('yan');
  const { shown, close } = openHome();
  expect(shown).toBe('from-xia');
  close();
  expect(openHome().shown).toBeUndefined();
  user.clear();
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

const expired = { isError: true, error: { message: SESSION_ENDED } };
test.each([
  ['credited without a connection', 2, undefined, 1],
  ['claimed with an expired token', 1, expired, 0],
  ['credited with an expired token', 2, expired, 0],
])('a link is kept if its payment can’t be %s', async (_, requests, failure, toasts) => {
  const { fetch, credited } = backend();
  if (requests === 2) fetch.mockImplementationOnce(fetch.getMockImplementation()!);
  fetch.mockResolvedValueOnce(failure);
  global.addPaymentLink('a-link');
  await createPaymentNotices(fetch, jest.fn()).claimOpened();
  expect(fetch).toHaveBeenCalledTimes(requests);
  expect(credited).toEqual([]);
  expect(waiting()).toEqual(['a-link']);
  expect(global.paymentLinks[0]!.isDoubtful).toBeFalsy();
  expect(showToast).toHaveBeenCalledTimes(toasts);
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
  for (const payment of ['first', 'second']) {
    const { shown, close } = openHome();
    expect(shown).toBe(payment);
    close();
  }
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

const denied = { success: false, message: 'Not today.' };
test.each([
  ['claimed', { receiveMoneyViaEmailSMS: denied }, 'Not today.'],
  ['credited', { receiveMoney: denied }, 'Receive money failed'],
])(
  'a payment that the backend refuses without an error when it is %s isn’t shown as received',
  async (_, data, message) => {
    const { fetch } = backend();
    if ('receiveMoney' in data) fetch.mockImplementationOnce(fetch.getMockImplementation()!);
    fetch.mockResolvedValueOnce({ data });
    global.addPaymentLink('a-link');
    await createPaymentNotices(fetch, jest.fn()).claimOpened();
    expect(openHome().shown).toBeUndefined();
    expect(showToast).toHaveBeenCalledWith({ type: 'error', message });
  },
);
