import Constants from 'expo-constants';
import { type ReactNode, useEffect, useState } from 'react';
import { Platform } from 'react-native';
import MapView, { Marker, Polyline } from 'react-native-maps';
import { PlainRoute } from './PlainRoute';
import { regionOf } from './region';
import type { RouteMapProps, Spot } from './types';

/** Android ends an app that shows a map without a key. */
const hasMaps = Platform.OS !== 'android' || Constants.expoConfig?.extra?.hasMaps === true;

/** Until then the pictures of the marks have come; to follow them longer would cost a lot. */
const PICTURES_MS = 4000;

interface MarkProps {
  at: Spot;
  height: number;
  isDone: boolean;
  children: ReactNode;
}

const Mark = ({ at, height, isDone, children }: MarkProps) => (
  <Marker
    coordinate={at}
    // Its foot is at the spot: Android goes by the first, an iPhone by the way from its middle.
    anchor={{ x: 0.5, y: 1 }}
    centerOffset={{ x: 0, y: -height / 2 }}
    tracksViewChanges={!isDone}
  >
    {children}
  </Marker>
);

/** The way between two places on a map. */
export function RouteMap(props: RouteMapProps) {
  const { from, to, fromMark, toMark, markHeight, isStill = false, style } = props;
  const [isDone, setIsDone] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setIsDone, PICTURES_MS, true);
    return () => clearTimeout(timer);
  }, []);
  if (!hasMaps) return <PlainRoute {...props} />;
  const region = regionOf(from, to);
  return (
    <MapView
      style={style}
      // One that stands still follows its places; the other the finger.
      {...(isStill ? { region } : { initialRegion: region })}
      userInterfaceStyle="light"
      scrollEnabled={!isStill}
      zoomEnabled={!isStill}
      rotateEnabled={!isStill}
      pitchEnabled={!isStill}
      toolbarEnabled={false}
    >
      <Polyline coordinates={[from, to]} strokeColor="#000000" strokeWidth={3} />
      <Mark at={from} height={markHeight} isDone={isDone}>
        {fromMark}
      </Mark>
      <Mark at={to} height={markHeight} isDone={isDone}>
        {toMark}
      </Mark>
    </MapView>
  );
}
