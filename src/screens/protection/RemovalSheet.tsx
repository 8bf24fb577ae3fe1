import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import type { useRemoval } from './useRemoval';

type RemovalSheetProps = ReturnType<typeof useRemoval>['question'];

/** Closed by its own buttons, or by the phone's back key. */
export const RemovalSheet = ({ sheet, removal, isDeleting, remove, cancel }: RemovalSheetProps) => (
  <CustomBottomSheet
    bottomSheetModalRef={sheet}
    snapPoints={[atLeast(470, '60%')]}
    enableHandlePanningGesture={false}
    enableContentPanningGesture={false}
    label={`Delete ${removal?.label}?`}
  >
    <KivoBottomSheet
      imageUrl={pictureAddress('kivo-app/images/removeImage.png')}
      imageSize={{ width: 180, height: 180 }}
      title={`Delete ${removal?.label}?`}
      description={`Are you sure you want to remove ${removal?.value} from monitoring?`}
      buttonLabel="Delete"
      isButtonLoading={isDeleting}
      onButtonPress={remove}
      linkLabel="Cancel"
      onLinkPress={cancel}
    />
  </CustomBottomSheet>
);
