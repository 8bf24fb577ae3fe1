import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';

interface PaymentRequestSentProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  paymentRequestSentMessage: string;
}

/** Tells the receiver that the sender has been asked to approve the payment. */
export const PaymentRequestSent = ({
  bottomSheetModalRef,
  paymentRequestSentMessage,
}: PaymentRequestSentProps) => (
  <MessageSheet
    bottomSheetModalRef={bottomSheetModalRef}
    snapPoints={[500]}
    imageUrl={pictureAddress('kivo-app/images/paymentApproval.png')}
    title="Approval Requested"
    description={paymentRequestSentMessage}
    buttonLabel="Got it"
    onButtonPress={() => bottomSheetModalRef.current?.dismiss()}
  />
);
