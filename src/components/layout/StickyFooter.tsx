import { type ReactNode, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { DeviceHeightMapper } from '../../constants/enums';
import { colorValue, spaceValue } from '../../constants/tokens';
import { screenHeight } from '../../platform/screen';
import { useRoomBelow } from '../ui/phoneBar';
import { Stack } from '../ui/Stack';
import { Container } from './Container';

interface StickyFooterProps {
  children?: ReactNode;
  noBorder?: boolean;
  /** Places the footer after the content instead of at the bottom. iOS ignores it. */
  noSticky?: boolean;
  noBackground?: boolean;
}

/** Space below the buttons. */
export function bottomRoom(system: string, height: number) {
  if (height <= DeviceHeightMapper.SE) return 's4';
  return system === 'ios' ? 's10' : 's6';
}

/**
 * The main action at the bottom of a screen. It reserves its height in the content, so that it never covers the end of
 * it.
 */
export function StickyFooter({ children, noBorder, noSticky, noBackground }: StickyFooterProps) {
  const [height, setHeight] = useState(0);
  const room = useRoomBelow(spaceValue(bottomRoom(Platform.OS, screenHeight)));
  const isPinned = Platform.OS === 'ios' || !noSticky;
  const footer = (
    <Stack
      pin={isPinned ? 'bottom' : undefined}
      onLayout={isPinned ? ({ nativeEvent }) => setHeight(nativeEvent.layout.height) : undefined}
      background={noBackground ? undefined : 'white'}
      pt="s4"
      pb={room}
      style={!noBorder && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colorValue('grey60') }}
    >
      <Container fill>{children}</Container>
    </Stack>
  );
  if (!isPinned) return footer;
  return (
    <>
      {/* On a screen without other content this spacer lies at the top. It must not catch taps on the back button. */}
      <Stack height={height} style={{ flexShrink: 0, pointerEvents: 'none' }} />
      {footer}
    </>
  );
}
