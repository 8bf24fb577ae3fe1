import type { ReactNode } from 'react';
import { Stack } from '../ui/Stack';

interface FixedBottomSheetWrapperProps {
  children?: ReactNode;
  height?: number;
  /** The screen beneath stays as bright as it is, and the panel without padding. */
  removeBg?: boolean;
}

/** A panel that stands at the bottom of a dimmed screen for as long as the screen draws it. */
export const FixedBottomSheetWrapper = ({
  children,
  height = 450,
  removeBg,
}: FixedBottomSheetWrapperProps) => (
  <Stack pin="all" background={removeBg ? 'transparent' : 'rgba(0, 0, 0, 0.5)'}>
    <Stack
      pin="bottom"
      height={height}
      background="white"
      p={removeBg ? undefined : 's4'}
      style={{ borderTopLeftRadius: 16, borderTopRightRadius: 16 }}
    >
      {children}
    </Stack>
  </Stack>
);
