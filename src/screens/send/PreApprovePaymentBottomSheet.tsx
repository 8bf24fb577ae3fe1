import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { isLowScreen } from '../../components/ui/screenSize';
import { config } from '../../config/config';
import { screenWidth } from '../../platform/screen';

interface PreApprovePaymentBottomSheetProps {
  preApprovePaymentBottomSheetRef: RefObject<SheetHandle | null>;
  /** The button is "No", the link is "Yes". */
  onButtonPress: () => unknown;
  onLinkPress: () => unknown;
  buttonHighlighted: boolean;
  linkLabelHighlighted: boolean;
}

const TITLE = 'Pre-approve this payment?';
const side = screenWidth * 0.45;
const terms = `You will not receive the notification to approve the payment. By choosing this, you agree to the <a href="${config.website}/terms">terms</a>, including that you may lose funds and someone else may receive them.`;

/** Asks whether the recipient gets the money without another approval. */
export const PreApprovePaymentBottomSheet = ({
  preApprovePaymentBottomSheetRef,
  ...buttonProps
}: PreApprovePaymentBottomSheetProps) => (
  <MessageSheet
    bottomSheetModalRef={preApprovePaymentBottomSheetRef}
    snapPoints={[isLowScreen ? '85%' : '55%']}
    imageUrl={pictureAddress('kivo-app/images/preApproved')}
    imageSize={{ width: side, height: side }}
    title={TITLE}
    htmlDescription={terms}
    isHorizontalActions
    linkLabel="Yes"
    buttonLabel="No"
    {...buttonProps}
  />
);
