import { useEffect } from 'react';
import { showToast } from '../../components/toast/showToast';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';

const readFlag = () => stores.global.updateTransactionSuccess;

/** Reloads the screen after a transaction was edited, and shows a notice until the user has pressed it. */
export function useEditedNotice(reload: () => unknown): void {
  const isEdited = useObserved(readFlag);
  useEffect(() => {
    if (!isEdited) return;
    reload();
    showToast({
      type: 'success',
      message: 'Your changes have been saved',
      onPress: () => stores.global.setUpdateTransactionSuccess(false),
    });
  }, [isEdited, reload]);
}
