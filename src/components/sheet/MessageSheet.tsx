import { CustomBottomSheet, type CustomBottomSheetProps } from './CustomBottomSheet';
import { KivoBottomSheet, type KivoBottomSheetProps } from './KivoBottomSheet';

type FrameProps = Pick<
  CustomBottomSheetProps,
  | 'bottomSheetModalRef'
  | 'snapPoints'
  | 'positionCallback'
  | 'enablePanDownToClose'
  | 'enableHandlePanningGesture'
  | 'enableContentPanningGesture'
>;

interface MessageSheetProps extends FrameProps, KivoBottomSheetProps {
  /** Names the sheet where its title doesn't. */
  label?: string;
}

/** A sheet that tells or asks something, in the one look for that. */
export function MessageSheet({
  bottomSheetModalRef,
  snapPoints,
  positionCallback,
  enablePanDownToClose,
  enableHandlePanningGesture,
  enableContentPanningGesture,
  label,
  ...message
}: MessageSheetProps) {
  const gestures = { enablePanDownToClose, enableHandlePanningGesture, enableContentPanningGesture };
  return (
    <CustomBottomSheet
      {...{ bottomSheetModalRef, snapPoints, positionCallback, ...gestures }}
      label={label ?? message.title}
    >
      <KivoBottomSheet {...message} />
    </CustomBottomSheet>
  );
}
