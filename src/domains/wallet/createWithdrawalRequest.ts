import { checkSuccess } from '../../api/checkSuccess';
import { PaymentMethod } from '../../constants/enums';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { kivoWithdrawal } from '../../operations/wallet';

interface WithdrawalRequest {
  purposeCategory?: string;
  note?: string;
  /** A decimal number as text. */
  amount?: string;
  destinationAccountId?: string;
  instantTransfer?: boolean;
  paymentMethod?: PaymentMethod;
  giftCardProductId?: string;
}

/** Fields that belong to a single payment method. */
function methodFields({ paymentMethod, instantTransfer, giftCardProductId }: WithdrawalRequest) {
  if (paymentMethod === PaymentMethod.GIFT_CARD)
    return { availedAsGiftCard: true, productId: giftCardProductId };
  return paymentMethod === PaymentMethod.DEBIT_CARD ? { instantTransfer } : {};
}

/**
 * Withdraws money to a bank account, a debit card or a gift card. Only call this in the `send` of a `Movement`, so that
 * a lost response can't lead to a second withdrawal.
 */
export async function createWithdrawalRequest(fetch: GraphQLFetch, request: WithdrawalRequest) {
  const { note, purposeCategory, amount, destinationAccountId } = request;
  const input = {
    note,
    purposeCategory,
    amountToTransfer: amount,
    usersFromSend: [],
    destinationAccountId,
    name: 'Varn',
    ...methodFields(request),
  };
  return checkSuccess(await fetch(kivoWithdrawal, { variables: { input } }));
}
