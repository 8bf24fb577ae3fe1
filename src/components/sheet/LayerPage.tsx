import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useBackKey } from '../../hooks/useBackKey';
import { Icon } from '../icons/Icon';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { TouchPause } from '../ui/TouchPause';
import { useDialogFocus } from './useDialogFocus';

interface LayerPageProps {
  title: string;
  /** Called for the close button, Escape and the phone's back key. */
  onClose: () => void;
  children: ReactNode;
}

/** A full-screen page over the current screen, for a choice that a form waits for. */
export function LayerPage({ title, onClose, children }: LayerPageProps) {
  const { top } = useSafeAreaInsets();
  const dialog = useDialogFocus(onClose);
  useBackKey(() => {
    onClose();
    return true;
  });
  return (
    <Stack
      ref={dialog}
      pin="all"
      background="white"
      role="dialog"
      aria-modal
      onAccessibilityEscape={onClose}
      aria-label={title}
      tabIndex={-1}
      pt={top}
      style={{ outlineWidth: 0 }}
    >
      <Stack row align="center" height={60} pr="s4">
        <Press label="Close" size={60} center onPress={onClose}>
          <Icon name="close" size={20} />
        </Press>
        <Text preset="heading" role="heading" shrink>
          {title}
        </Text>
      </Stack>
      {children}
      <TouchPause />
    </Stack>
  );
}
