import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { sendMoneyDecline } from '../../operations/payments';
import { clicked } from '../../telemetry/events';
import { useMoneyMovement } from '../wallet/useMoneyMovement';

/** A payment whose receiver asked for it. */
export interface RequestedPayment {
  transferActivityId: string;
  amount: number;
  receiverName: string;
}

interface DeclinePaymentProps extends RequestedPayment {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}

/** Asks once more before the money returns to its sender. */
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
    const { kind } = await move({
      lock: 'none',
      send: () => fetch(sendMoneyDecline, { variables: { input: { transferActivityId } } }),
    });
    if (kind === 'done') showToast({ type: 'success', message: 'Payment declined success' });
    if (kind === 'refused') showToast({ type: 'error', message: 'Payment decline failed' });
    if (kind === 'done' || kind === 'refused') bottomSheetModalRef.current?.dismiss();
  }

  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={['58%']}
      label="Payment Decline?"
    >
      <KivoBottomSheet
        imageUrl={pictureAddress('kivo-app/images/cancelPayment.png')}
        title="Payment Decline?"
        description={`Are you sure you want to cancel Transaction $${amount} payment for ${receiverName}?`}
        buttonLabel="Decline payment"
        isButtonLoading={isMoving}
        onButtonPress={decline}
      >
        <ErrorMessage message={notice} />
      </KivoBottomSheet>
    </CustomBottomSheet>
  );
}
