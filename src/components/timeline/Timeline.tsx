import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, Platform, type View } from 'react-native';
import type { Color } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Point, type PointProps } from './Point';
import { TimelineSegment } from './TimelineSegment';
import {
  type Frame,
  type LineType,
  LineTypes,
  PointTypes,
  type StateType,
  StateTypes,
  stateColor,
  topLineHeight,
} from './timelineLook';

interface Line {
  state?: StateType;
  /** Replaces the colour of `state`. */
  color?: Color;
  type?: LineType;
  entry?: boolean;
}

interface TimelinePoint
  extends Pick<
    PointProps,
    'color' | 'type' | 'label' | 'labelColor' | 'icon' | 'glyph' | 'iconSize' | 'size'
  > {
  state?: StateType;
  bg?: Color;
  /** A view within the content. The point is aligned with its middle instead of the middle of the whole content. */
  anchorRef?: RefObject<View | null>;
}

interface TimelineProps {
  topLine?: Line;
  bottomLine?: Line;
  point?: TimelinePoint;
  isTransactionDetail?: boolean;
  children?: ReactNode;
}

// Hides a row until it is measured, because its point would visibly jump into place. Android only shows measured rows.
const hidesUnmeasured = Platform.OS !== 'android';

/** One step in a list of steps. The lines of consecutive rows join into one track. */
export function Timeline({ topLine, bottomLine, point = {}, isTransactionDetail, children }: TimelineProps) {
  const [content, setContent] = useState<Frame>();
  const [pointFrame, setPointFrame] = useState<Frame>();
  const [anchor, setAnchor] = useState<Frame>();
  const area = useRef<View>(null);
  const { state, color, bg, anchorRef, ...look } = point;

  useEffect(() => {
    if (!anchorRef) return setAnchor(undefined);
    const timer = setTimeout(() => {
      if (!content || !area.current) return;
      anchorRef.current?.measureLayout(area.current, (_x, y, _width, height) => setAnchor({ y, height }));
    });
    return () => clearTimeout(timer);
  }, [anchorRef, content]);

  const colorOf = (line: Line) => line.color ?? stateColor(line.state, isTransactionDetail);
  const keep =
    (set: (frame: Frame) => void) =>
    ({ nativeEvent }: LayoutChangeEvent) =>
      set(nativeEvent.layout);
  const height = topLineHeight({ content, point: pointFrame, anchor, hasEntry: topLine?.entry });
  return (
    <Stack row style={{ opacity: content || !hidesUnmeasured ? 1 : 0 }}>
      <Stack width={40} align="center">
        <TimelineSegment {...topLine} top color={topLine && colorOf(topLine)} style={{ height }} />
        <Point
          {...look}
          color={color ?? stateColor(state, isTransactionDetail)}
          backgroundColor={bg}
          isTransactionDetail={isTransactionDetail}
          onLayout={keep(setPointFrame)}
        />
        {bottomLine && (
          <TimelineSegment {...bottomLine} color={colorOf(bottomLine)} style={{ flexGrow: 1 }} />
        )}
      </Stack>
      <Stack ref={area} fill py="s2" onLayout={keep(setContent)}>
        {children}
      </Stack>
    </Stack>
  );
}

Timeline.displayName = 'Timeline';
Timeline.states = StateTypes;
Timeline.lineTypes = LineTypes;
Timeline.pointTypes = PointTypes;
