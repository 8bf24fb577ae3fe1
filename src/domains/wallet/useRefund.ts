import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { refundTransactionMutation } from '../../operations/wallet';
import { checkMovement } from './checkMovement';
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
        return checkMovement(await fetch(refundTransactionMutation, { variables: { input } }));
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
