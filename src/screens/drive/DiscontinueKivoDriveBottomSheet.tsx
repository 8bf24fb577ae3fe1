import type { Ref } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { screenWidth } from '../../platform/screen';

interface DiscontinueKivoDriveBottomSheetProps {
  discontinueKivoDriveBottomSheetRef: Ref<SheetHandle>;
  onButtonPress: () => void;
  onLinkPress: () => void;
}

const side = screenWidth * 0.45;

export const DiscontinueKivoDriveBottomSheet = ({
  discontinueKivoDriveBottomSheetRef,
  onButtonPress,
  onLinkPress,
}: DiscontinueKivoDriveBottomSheetProps) => (
  <MessageSheet
    bottomSheetModalRef={discontinueKivoDriveBottomSheetRef}
    snapPoints={[atLeast(470, '58%')]}
    imageUrl={pictureAddress('kivo-app/images/discontinueBottomSheet.png')}
    imageSize={{ width: side, height: side }}
    title="Are you sure you want to discontinue?"
    description="We'll not be able to offer you the discount if you leave"
    buttonLabel="Continue to savings"
    onButtonPress={onButtonPress}
    linkLabel="Leave"
    onLinkPress={onLinkPress}
  />
);
