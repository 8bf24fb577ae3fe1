import Constants from 'expo-constants';
import { useRef } from 'react';
import { Platform, View } from 'react-native';
import MapView, { type MapMarker, Marker, Polyline } from 'react-native-maps';
import { PlainRoute } from './PlainRoute';
import { regionOf } from './region';
import type { RouteMapProps, Spot } from './types';

/** Android ends an app that shows a map without a key. */
const hasMaps = Platform.OS !== 'android' || Constants.expoConfig?.extra?.hasMaps === true;

interface MarkProps {
  at: Spot;
  height: number;
  draw: RouteMapProps['fromMark'];
}

function Mark({ at, height, draw }: MarkProps) {
  const marker = useRef<MapMarker>(null);
  return (
    <Marker
      ref={marker}
      coordinate={at}
      // Its foot is at the spot: Android goes by the first, an iPhone by the way from its middle.
      anchor={{ x: 0.5, y: 1 }}
      centerOffset={{ x: 0, y: -height / 2 }}
    >
      {/* The kit sizes a marker by its first child, which React Native would flatten away. */}
      <View collapsable={false}>
        {/* Android shows a picture of this view, and takes none by itself after the first few frames. */}
        {draw(() => marker.current?.redraw())}
      </View>
    </Marker>
  );
}

/** The way between two places on a map. */
export function RouteMap(props: RouteMapProps) {
  const { from, to, fromMark, toMark, markHeight, isStill = false, style } = props;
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
      <Mark at={from} height={markHeight} draw={fromMark} />
      <Mark at={to} height={markHeight} draw={toMark} />
    </MapView>
  );
}
