import type { RefObject } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { showToast } from '../../components/toast/showToast';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { isLowScreen } from '../../components/ui/screenSize';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { sendMoneyDecline } from '../../operations/payments';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { useMoneyMovement } from '../wallet/useMoneyMovement';

/** A payment that the receiver has asked the sender to approve. */
export interface RequestedPayment {
  transferActivityId: string;
  amount: number;
  receiverName: string;
}

interface DeclinePaymentProps extends RequestedPayment {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}

/** Asks the sender to confirm before the payment is cancelled. */
export function DeclinePayment({
  bottomSheetModalRef,
  transferActivityId,
  amount,
  receiverName,
}: DeclinePaymentProps) {
  const fetch = useGraphQLFetch();
  const { move, isMoving, notice } = useMoneyMovement();

  async function decline() {
    clicked('(KA) Send & Receive Clicked on Decline payment on Payment Declined screen');
    const outcome = await move({
      lock: 'none',
      send: async () =>
        checkSuccess(await fetch(sendMoneyDecline, { variables: { input: { transferActivityId } } })),
    });
    if (outcome.kind !== 'done' && outcome.kind !== 'refused') return;
    if (outcome.kind === 'done') showToast({ type: 'success', message: 'Payment declined success' });
    // After a lost response the first attempt may have succeeded, so this shows the backend's message.
    else showToast({ type: 'error', message: notice ? outcome.message : 'Payment decline failed' });
    bottomSheetModalRef.current?.dismiss();
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[isLowScreen ? '85%' : '58%']}
      imageUrl={pictureAddress('kivo-app/images/cancelPayment.png')}
      title="Payment Decline?"
      description={`Are you sure you want to cancel Transaction ${inDollars(amount)} payment for ${receiverName}?`}
      buttonLabel="Decline payment"
      isButtonLoading={isMoving}
      onButtonPress={decline}
    >
      <ErrorMessage message={notice} />
    </MessageSheet>
  );
}
