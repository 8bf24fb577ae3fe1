import type { Ref } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { screenWidth } from '../../platform/screen';

interface LeaveProgramBottomSheetProps {
  leaveProgramBottomSheetRef: Ref<SheetHandle>;
  /** The button "No". */
  onButtonPress: () => void;
  /** The link "Leave". */
  onLinkPress: () => void;
}

const side = screenWidth * 0.45;

export const LeaveProgramBottomSheet = ({
  leaveProgramBottomSheetRef,
  onButtonPress,
  onLinkPress,
}: LeaveProgramBottomSheetProps) => (
  <MessageSheet
    bottomSheetModalRef={leaveProgramBottomSheetRef}
    snapPoints={[atLeast(430, '55%')]}
    imageUrl={pictureAddress('kivo-app/images/discontinueBottomSheet.png')}
    imageSize={{ width: side, height: side }}
    title="Leave the program?"
    description="You will not get any discounts and all your driving history would be lost."
    isHorizontalActions
    linkLabel="Leave"
    onLinkPress={onLinkPress}
    buttonLabel="No"
    buttonHighlighted
    onButtonPress={onButtonPress}
  />
);
