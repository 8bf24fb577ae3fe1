import type { ScreenParams } from '../../constants/routes';
import { services } from '../../services/services';

type PaymentIds = { [N in keyof ScreenParams]?: (params: Partial<ScreenParams[N]>) => string | undefined };

/** The screens of links on which the user may be in the middle of a payment, and which payment that is. */
const paymentIds: PaymentIds = {
  EnterAmountSendMoney: ({ contact }) => contact?.destination?.phone,
  TransactionDetails: ({ params: item, transactionId }) =>
    item?._id ?? transactionId ?? item?.kivoSendTransactionId,
};

/**
 * A link usually returns to its screen if that is open, and replaces its parameters. That would mix up two payments: a
 * card would be charged although the contact is gone, or "Cancel payment" would cancel another payment. So a link to
 * these screens opens a new one on top, unless the same payment is in front already.
 */
export function opensOnTop(screen: string, params: object): boolean {
  const idOf = paymentIds[screen as keyof PaymentIds];
  const front = services.nav.frontRoute();
  return !!idOf && !(front?.name === screen && idOf(front.params ?? {}) === idOf(params));
}
