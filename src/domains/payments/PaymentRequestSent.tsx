import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';

interface PaymentRequestSentProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  paymentRequestSentMessage: string;
}

/** The sender was asked to approve a payment. */
export const PaymentRequestSent = ({
  bottomSheetModalRef,
  paymentRequestSentMessage,
}: PaymentRequestSentProps) => (
  <CustomBottomSheet bottomSheetModalRef={bottomSheetModalRef} snapPoints={[500]} label="Approval Requested">
    <KivoBottomSheet
      imageUrl={pictureAddress('kivo-app/images/paymentApproval.png')}
      title="Approval Requested"
      description={paymentRequestSentMessage}
      buttonLabel="Got it"
      onButtonPress={() => bottomSheetModalRef.current?.dismiss()}
    />
  </CustomBottomSheet>
);
