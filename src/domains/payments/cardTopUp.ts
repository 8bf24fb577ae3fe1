import type { ParamsOf } from '../../constants/routes';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { sleep } from '../../utils/records';

/** How long the backend needs to book a payment by card. */
export const BOOKING_MS = 3000;

/**
 * How paying the missing money by card ended: the money has arrived, or a card was charged but the user left the screen
 * before the payment could continue, or the card was declined and the user can try another one, or no card was charged.
 */
export type TopUpEnd = 'arrived' | 'left' | 'declined' | 'unpaid';

interface TopUp {
  /** Called when a card was charged. */
  charged(): void;
  /** Called when the card was declined. The payment offers to try another one when the card screen has closed. */
  declined(): void;
  /** Called when the money is in the balance. The payment then continues, and the card screen is no longer needed. */
  arrived(): void;
}

let waiting: TopUp | undefined;

/** The payment that waits for its money. The card screen reports to it. */
export const waitingTopUp = (): TopUp | undefined => waiting;

/**
 * Opens the screen on which the user pays by card, and waits until it closes or the money for a payment has arrived. No
 * other money can move in the meantime.
 */
export async function topUpByCard(params: ParamsOf<'OtherPayment'>): Promise<TopUpEnd> {
  // The user has signed out during an earlier step of the payment. The state now belongs to the next user.
  if (stores.session.moneyState !== 'moving') return 'unpaid';
  const { nav } = services;
  let end: TopUpEnd = 'unpaid';
  let booked = Promise.resolve();
  const arrived = new Promise<void>((resolve) => {
    waiting = {
      charged: () => {
        end = 'left';
        booked = sleep(BOOKING_MS);
      },
      declined: () => {
        end = 'declined';
      },
      arrived: () => {
        end = 'arrived';
        resolve();
      },
    };
  });
  const topUp = waiting;
  const { session } = stores;
  session.setMoneyState('paying by card');
  nav.push('PostAuth', { screen: 'OtherPayment', params: { comingFrom: 'Send Money', ...params } });
  await Promise.race([arrived, nav.whenClosed()]);
  if (waiting === topUp) waiting = undefined;
  // After a sign-out the state was reset, and belongs to the next user.
  if (session.moneyState === 'paying by card') session.setMoneyState('moving');
  // If the user leaves the screen right after the charge, the balances and dues don't contain it yet, and the user could
  // pay the same amount again.
  await booked;
  return end;
}
