import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { placesIn } from './region';
import type { RouteMapProps } from './types';

const LINE = 3;
/** Wide enough for each mark, which stands in the middle of it. */
const MARK_WIDTH = 80;

const Mark = ({ x, y, area, children }: { x: number; y: number; area: number; children: ReactNode }) => (
  <View style={[styles.mark, { left: x - MARK_WIDTH / 2, bottom: area - y }]}>{children}</View>
);

/** Those of a list are all alike: the next one begins with the area of the last, and is drawn once. */
let lastArea = { width: 0, height: 0 };

/** The way between two places on a plain ground, where no map is to be had. */
export function PlainRoute({ from, to, fromMark, toMark, style }: RouteMapProps) {
  const [area, setArea] = useState(lastArea);
  function measure({ width, height }: typeof lastArea) {
    if (width === area.width && height === area.height) return;
    lastArea = { width, height };
    setArea(lastArea);
  }
  const [start, end] = placesIn(area, from, to);
  const length = Math.hypot(end.x - start.x, end.y - start.y);
  const angle = Math.atan2(end.y - start.y, end.x - start.x);
  return (
    <View style={[styles.ground, style]} onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}>
      {area.width > 0 && (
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
          <Mark {...start} area={area.height}>
            {fromMark()}
          </Mark>
          <Mark {...end} area={area.height}>
            {toMark()}
          </Mark>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#E7EEE9', overflow: 'hidden' },
  line: { position: 'absolute', height: LINE, borderRadius: LINE, backgroundColor: '#000000' },
  mark: { position: 'absolute', width: MARK_WIDTH, alignItems: 'center' },
});
