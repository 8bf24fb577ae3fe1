import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useBackKey } from '../../hooks/useBackKey';
import { lastTap } from '../ui/lastTap';
import { Stack } from '../ui/Stack';
import { TouchPause } from '../ui/TouchPause';
import { useLayer } from './SheetHost';
import { useDialogFocus } from './useDialogFocus';

interface BottomPanelProps {
  label: string;
  /** Called for a tap beside the panel, Escape and the phone's back key. */
  onClose: () => void;
  /** The default is the height of the content. The panel never covers the whole screen. */
  height?: number;
  /** Opacity of the shade over the screen. */
  dim?: number;
  children?: ReactNode;
}

function Panel({ label, onClose, height, dim = 0.5, children }: BottomPanelProps) {
  const dialog = useDialogFocus(onClose);
  useBackKey(() => {
    onClose();
    return true;
  });
  return (
    <Stack pin="all" justify="end" background={`rgba(0, 0, 0, ${dim})`}>
      <Pressable
        style={StyleSheet.absoluteFill}
        onPress={(event) => {
          lastTap.note(event);
          onClose();
        }}
        aria-hidden
        tabIndex={-1}
      />
      <Stack
        ref={dialog}
        role="dialog"
        aria-modal
        onAccessibilityEscape={onClose}
        aria-label={label}
        tabIndex={-1}
        height={height}
        background="white"
        style={styles.panel}
      >
        {children}
        <TouchPause />
      </Stack>
    </Stack>
  );
}

/** A panel over the lower part of its screen, open for as long as this component is rendered. */
export function BottomPanel(props: BottomPanelProps) {
  useLayer(<Panel {...props} />);
  return null;
}

const styles = StyleSheet.create({
  panel: {
    maxHeight: '94%',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    overflow: 'hidden',
    outlineWidth: 0,
  },
});
