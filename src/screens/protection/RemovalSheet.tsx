import { pictureAddress } from '../../components/image/pictureAddress';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import type { useRemoval } from './useRemoval';

type RemovalSheetProps = ReturnType<typeof useRemoval>['question'];

/** Users can't swipe the sheet away. They close it with its buttons or the back key. */
export const RemovalSheet = ({ sheet, removal, isDeleting, remove, cancel }: RemovalSheetProps) => (
  <MessageSheet
    bottomSheetModalRef={sheet}
    snapPoints={[atLeast(470, '60%')]}
    enableHandlePanningGesture={false}
    enableContentPanningGesture={false}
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
);
