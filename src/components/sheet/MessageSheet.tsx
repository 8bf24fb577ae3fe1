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
  /** For screen readers. The default is the title. */
  label?: string;
}

/** A `CustomBottomSheet` with the standard content. */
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
