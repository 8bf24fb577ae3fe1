import { NO_RESPONSE } from '../../constants/messages';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { refundTransactionMutation } from '../../operations/wallet';
import { useMoneyMovement } from './useMoneyMovement';

/** Refunds card payments. All payments of one call have to be from the same card. */
export function useRefund() {
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();
  const refund = (paymentIntentIds: string[], cardFingerprint?: string, onUnlockAgain?: () => void) =>
    move({
      lock: 'fundsRefund',
      onUnlockAgain,
      send: async () => {
        const input = { paymentIntentIds, cardFingerprint };
        const result = await fetch(refundTransactionMutation, { variables: { input } });
        if (!result || result.isError || result.data?.refundTransaction?.success) return result;
        return { kind: 'refused', message: NO_RESPONSE };
      },
    });
  return { refund, isMoving, notice };
}

export const refundedPage = (amount: string, cardName: string) => ({
  screen: 'SuccessScreen' as const,
  params: {
    amount,
    title: 'Funds refunded',
    subTitle: `You will get the refund in your ${cardName} in 3-5 business days`,
  },
});
