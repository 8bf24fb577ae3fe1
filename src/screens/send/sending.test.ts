import { toast } from '../../components/toast/showToast';
import { stores } from '../../stores/stores';
import { notifySignedOut, sendPayment } from './sending';

const split = { total: 2000, kivo: 2000, brella: 0, other: 0 };

/** The backend refuses eleven digits without a "+", and all foreign numbers. */
test.each([
  ['1 (512) 555-0100', '5125550100'],
  ['512.555.0101', '5125550101'],
  ['+1 (512) 555-0100', '+15125550100'],
  ['+44 7911 123456', '+44 7911 123456'],
])('money for "%s" goes to %s', async (selectedDestinationPhone, phone) => {
  const fetch = jest.fn().mockResolvedValue({ data: { sendMoney: { status: 'send_processed' } } });
  await sendPayment(fetch, split, { receiverMode: 'CONTACT', selectedDestinationPhone });
  expect(fetch.mock.calls[0][1].variables.input.phone).toBe(phone);
});

test('a message about money that was paid before the session ended disappears when the next user signs in', async () => {
  await notifySignedOut('$10.00 was not sent.');
  expect(toast.get()?.message).toContain('$10.00');
  stores.session.setTokens('access', 'refresh', 'ben-token', 3600);
  expect(toast.get()).toBeUndefined();
});
