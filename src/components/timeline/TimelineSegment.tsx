import type { StyleProp, ViewStyle } from 'react-native';
import type { Color } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Dash } from './Dash';
import { ENTRY_HEIGHT, type LineType, LineTypes } from './timelineLook';

interface TimelineSegmentProps {
  type?: LineType;
  color?: Color;
  /** Adds a short crossbar where the track begins or ends. */
  entry?: boolean;
  /** For the line above the point. */
  top?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function TimelineSegment({ type, color = 'transparent', entry, top, style }: TimelineSegmentProps) {
  const mark = entry && <Stack width={12} height={ENTRY_HEIGHT} background={color} />;
  const clipped = [style, { overflow: 'hidden' } as const];
  return (
    <>
      {top && mark}
      {type === LineTypes.DASHED ? (
        <Dash vertical dashColor={color} style={clipped} />
      ) : (
        <Stack width={2} background={color} style={clipped} />
      )}
      {!top && mark}
    </>
  );
}
