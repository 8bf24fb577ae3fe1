import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveBar } from '../ui/phoneBar';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { useDialogFocus } from './useDialogFocus';

interface FixedBottomSheetWrapperProps {
  children?: ReactNode;
  height?: number;
  /** The screen beneath stays as bright as it is, and the panel without padding. */
  removeBg?: boolean;
  label?: string;
}

const stay = () => undefined;

/** A panel that stands at the bottom of a dimmed screen for as long as the screen draws it. */
export function FixedBottomSheetWrapper({
  children,
  height = 450,
  removeBg,
  label = 'Sheet',
}: FixedBottomSheetWrapperProps) {
  // Only what stands on it leads on: the keyboard doesn't reach the screen beneath.
  const dialog = useDialogFocus(stay);
  const { bottom } = useSafeAreaInsets();
  return (
    <Stack
      pin="all"
      background={removeBg ? 'transparent' : 'rgba(0, 0, 0, 0.5)'}
      style={{ zIndex: 200 }}
      // It is no layer over its page: this keeps what stands beside it silent.
      accessibilityViewIsModal
    >
      <Stack
        ref={dialog}
        role="dialog"
        aria-modal
        aria-label={label}
        tabIndex={-1}
        pin="bottom"
        // Android's own keys come on top of it.
        height={height + (Platform.OS === 'android' ? bottom : 0)}
        background="white"
        p={removeBg ? undefined : 's4'}
        pb={bottom + (removeBg ? 0 : 16)}
        style={{ borderTopLeftRadius: 16, borderTopRightRadius: 16, maxHeight: '96%', outlineWidth: 0 }}
      >
        <AboveBar bar="phone">{children}</AboveBar>
      </Stack>
      <TouchPause />
    </Stack>
  );
}
