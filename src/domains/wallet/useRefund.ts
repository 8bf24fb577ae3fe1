import { NO_RESPONSE } from '../../constants/messages';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { refundTransactionMutation } from '../../operations/wallet';
import { useMoneyMovement } from './useMoneyMovement';

/** Gives card payments back, all of one card at a time. */
export function useRefund() {
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();
  const refund = (paymentIntentIds: string[], cardFingerprint?: string, onUnlockAgain?: () => void) =>
    move({
      lock: 'fundsRefund',
      onUnlockAgain,
      send: async () => {
        const input = { paymentIntentIds, cardFingerprint };
        const answer = await fetch(refundTransactionMutation, { variables: { input } });
        if (!answer || answer.isError || answer.data?.refundTransaction?.success) return answer;
        return { kind: 'refused', message: NO_RESPONSE };
      },
    });
  return { refund, isMoving, notice };
}

/** The page that says so. */
export const refundedPage = (amount: string, cardName: string) => ({
  screen: 'SuccessScreen' as const,
  params: {
    amount,
    title: 'Funds refunded',
    subTitle: `You will get the refund in your ${cardName} in 3-5 business days`,
  },
});
