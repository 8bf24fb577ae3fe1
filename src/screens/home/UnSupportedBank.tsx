import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { ProcessFlow } from '../../constants/enums';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';

interface UnSupportedBankProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  /** The backend's explanation. */
  paymentRequestSentMessage?: string;
}

/** Shown if the user's bank can't receive withdrawals. */
export function UnSupportedBank({ bottomSheetModalRef, paymentRequestSentMessage }: UnSupportedBankProps) {
  const { nav } = useServices();

  function linkAnother() {
    clicked('(KA) Clicked Link Another Bank Account on Unsupported bank popup ');
    nav.push('PostAuth', {
      screen: 'LinkBankAccount',
      params: { flow: ProcessFlow.NEW_BANK_ACCOUNT, isAutoPlaid: true },
    });
    bottomSheetModalRef.current?.dismiss();
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[500]}
      imageUrl={pictureAddress('kivo-app/images/Attention.png')}
      title="Needs Attention"
      description={paymentRequestSentMessage}
      postScript="Disclaimer: Brella Qualification is subjected to approval"
      buttonLabel="Link another bank"
      onButtonPress={linkAnother}
    />
  );
}
