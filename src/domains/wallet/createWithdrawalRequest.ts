import { PaymentMethod } from '../../constants/enums';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { kivoWithdrawal } from '../../operations/wallet';

interface WithdrawalRequest {
  purposeCategory?: string;
  note?: string;
  /** Decimal text, as the backend wants it. */
  amount?: string;
  destinationAccountId?: string;
  instantTransfer?: boolean;
  paymentMethod?: PaymentMethod;
  giftCardProductId?: string;
}

/** Whatever goes only with one way to be paid. */
function waysOut({ paymentMethod, instantTransfer, giftCardProductId }: WithdrawalRequest) {
  if (paymentMethod === PaymentMethod.GIFT_CARD)
    return { availedAsGiftCard: true, productId: giftCardProductId };
  return paymentMethod === PaymentMethod.DEBIT_CARD ? { instantTransfer } : {};
}

/** The one call that takes money out: to a bank account, a debit card or a gift card. Belongs into a movement's `send`. */
export function createWithdrawalRequest(fetch: GraphQLFetch, request: WithdrawalRequest) {
  const { note, purposeCategory, amount, destinationAccountId } = request;
  const input = {
    note,
    purposeCategory,
    amountToTransfer: amount,
    usersFromSend: [],
    destinationAccountId,
    name: 'Varn',
    ...waysOut(request),
  };
  return fetch(kivoWithdrawal, { variables: { input } });
}
