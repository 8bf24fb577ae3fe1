import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { positionsIn } from './region';
import type { RouteMapProps } from './types';

const LINE = 3;
/** Markers are centred in this width, so none may be wider. */
const MARKER_WIDTH = 80;

const CenteredMarker = ({
  x,
  y,
  size,
  children,
}: {
  x: number;
  y: number;
  size: number;
  children: ReactNode;
}) => <View style={[styles.marker, { left: x - MARKER_WIDTH / 2, bottom: size - y }]}>{children}</View>;

/** All maps of a list have the same size. Starting with the last one saves each of them a second render. */
let lastSize = { width: 0, height: 0 };

/** A line between two places on a plain background, where no map is available. */
export function PlainRoute({ from, to, fromMark, toMark, style }: RouteMapProps) {
  const [size, setSize] = useState(lastSize);
  function measure({ width, height }: typeof lastSize) {
    if (width === size.width && height === size.height) return;
    lastSize = { width, height };
    setSize(lastSize);
  }
  const [start, end] = positionsIn(size, from, to);
  const length = Math.hypot(end.x - start.x, end.y - start.y);
  const angle = Math.atan2(end.y - start.y, end.x - start.x);
  return (
    <View style={[styles.background, style]} onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}>
      {size.width > 0 && (
        <>
          <View
            style={[
              styles.line,
              {
                width: length,
                left: (start.x + end.x - length) / 2,
                top: (start.y + end.y - LINE) / 2,
                transform: [{ rotate: `${angle}rad` }],
              },
            ]}
          />
          <CenteredMarker {...start} size={size.height}>
            {fromMark()}
          </CenteredMarker>
          <CenteredMarker {...end} size={size.height}>
            {toMark()}
          </CenteredMarker>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  background: { backgroundColor: '#E7EEE9', overflow: 'hidden' },
  line: { position: 'absolute', height: LINE, borderRadius: LINE, backgroundColor: '#000000' },
  marker: { position: 'absolute', width: MARKER_WIDTH, alignItems: 'center' },
});
