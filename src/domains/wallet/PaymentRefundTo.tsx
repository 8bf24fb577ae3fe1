import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { showToast } from '../../components/toast/showToast';
import { useResult } from '../../components/toast/useResult';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import type { FundsSummary } from '../../operations/walletResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { formatAmount, inDollars } from '../../utils/money';
import { refundedPage, useRefund } from './useRefund';

interface PaymentRefundToProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  /** In dollars. */
  amount: number;
  cardName: string;
  paymentRequestSentMessage: string;
  refundableSinglePayment: NonNullable<FundsSummary['refundableSinglePayment']>;
}

const readRefundableId = () => stores.user.fundsSummary?.refundableSinglePayment?.paymentIntentId;

/** Money that was added by card can't be withdrawn, so this sheet offers to refund it. */
export function PaymentRefundTo({
  bottomSheetModalRef,
  amount,
  cardName,
  paymentRequestSentMessage,
  refundableSinglePayment: { paymentIntentId, fingerprint },
}: PaymentRefundToProps) {
  const { nav } = useServices();
  const showResult = useResult();
  const { refund, isMoving, notice } = useRefund();
  // After a lost response, the refetched balances show whether there is still something to refund.
  const isOffered = useObserved(readRefundableId) === paymentIntentId;
  const close = () => bottomSheetModalRef.current?.dismiss();

  async function refundPayment() {
    clicked('(KA) Clicked refund on withdraw refund bottom sheet', { refundAmount: amount });
    const outcome = await refund([paymentIntentId], fingerprint);
    if (outcome.kind === 'refused') {
      showToast({ type: 'error', message: outcome.message });
      close();
    }
    if (outcome.kind !== 'done') return;
    const page = refundedPage(formatAmount(amount), cardName);
    function open() {
      // The sheet only closes now, because closing it earlier would have shown the toast instead of the screen.
      close();
      opened('(KA) Opened Funds refunded screen');
      nav.push('PostAuth', page);
    }
    showResult(open, { type: 'success', message: page.params.title });
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[500]}
      label="Refund"
      imageUrl={pictureAddress('kivo-app/icons/refundPayment.png')}
      imageSize={{ width: 140, height: 140 }}
      title={`Refund to ${cardName}`}
      description={paymentRequestSentMessage}
      buttonLabel={isOffered || isMoving ? `Refund ${inDollars(amount)}` : 'Close'}
      isButtonLoading={isMoving}
      onButtonPress={isOffered ? refundPayment : close}
    >
      <ErrorMessage message={notice} />
    </MessageSheet>
  );
}
