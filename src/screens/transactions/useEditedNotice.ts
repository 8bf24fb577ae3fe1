import { useEffect } from 'react';
import { showToast } from '../../components/toast/showToast';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';

const readFlag = () => stores.global.updateTransactionSuccess;

/** After a transaction was edited its page loads anew and says so, until somebody has taken note. */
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
