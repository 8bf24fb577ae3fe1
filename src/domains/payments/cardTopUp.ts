import type { ParamsOf } from '../../constants/routes';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';

/**
 * How the part of a payment that is paid by card ended: the money is there, or it is there and the page was left
 * before anything could follow, or no card was charged.
 */
export type TopUpEnd = 'arrived' | 'left' | 'unpaid';

interface TopUp {
  /** A card was charged. */
  charged(): void;
  /** The money is booked: the payment goes on, and the page is no longer needed. */
  arrived(): void;
}

let waiting: TopUp | undefined;

/** The payment that waits for its money, for the page that takes the card. */
export const waitingTopUp = (): TopUp | undefined => waiting;

/** Opens the page on which a card pays into the wallet what a payment still needs, and waits for how that ends. */
export async function topUpByCard(params: ParamsOf<'OtherPayment'>): Promise<TopUpEnd> {
  const { nav } = services;
  let end: TopUpEnd = 'unpaid';
  const arrived = new Promise<void>((resolve) => {
    waiting = {
      charged: () => {
        end = 'left';
      },
      arrived: () => {
        end = 'arrived';
        resolve();
      },
    };
  });
  const own = waiting;
  const { session } = stores;
  session.setMoneyState('paying by card');
  nav.push('PostAuth', { screen: 'OtherPayment', params: { comingFrom: 'Send Money', ...params } });
  await Promise.race([arrived, nav.whenClosed()]);
  if (waiting === own) waiting = undefined;
  // After a sign-out the state was reset, and belongs to the next user.
  if (session.moneyState === 'paying by card') session.setMoneyState('moving');
  return end;
}
