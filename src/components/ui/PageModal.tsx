import { useEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { useBackKey } from '../../hooks/useBackKey';
import { useInFront } from '../../hooks/useInFront';

interface PageModalProps extends Omit<ModalProps, 'onRequestClose'> {
  onClose: () => void;
}

function CloseOnLeaving({ onClose }: Pick<PageModalProps, 'onClose'>) {
  const isInFront = useInFront();
  useBackKey(() => {
    onClose();
    return true;
  });
  useEffect(() => {
    if (!isInFront) onClose();
  }, [isInFront]);
  return null;
}

/**
 * A modal that closes when another screen opens. React Native's `Modal` would stay open over a screen that a link
 * opens, and in browsers the back button would close the screen under it.
 */
export const PageModal = ({ onClose, ...modal }: PageModalProps) => (
  <>
    {modal.visible && <CloseOnLeaving onClose={onClose} />}
    <Modal transparent animationType="fade" onRequestClose={onClose} {...modal} />
  </>
);
