import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import type { ReactNode, Ref } from 'react';
import { Image as SystemImage } from 'react-native';
import type { DriveTrip } from '../../operations/driveResponses';
import { TripMap } from './TripMap';

const mockRedraw = jest.fn();
jest.mock('react-native-maps', () => {
  const { useImperativeHandle } = require('react');
  const { View } = require('react-native');
  const Marker = ({ ref, children }: { ref: Ref<unknown>; children: ReactNode }) => {
    useImperativeHandle(ref, () => ({ redraw: mockRedraw }));
    return <View testID="marker">{children}</View>;
  };
  return { __esModule: true, default: View, Marker, Polyline: () => null };
});

test('each marker is a single view, as Android needs it, and is redrawn when its pin has loaded', () => {
  const trip = {
    startLocation: { latitude: 40.7, longitude: -74 },
    endLocation: { latitude: 40.8, longitude: -73.9 },
  } as DriveTrip;
  render(<TripMap trip={trip} />);
  for (const marker of screen.getAllByTestId('marker')) {
    expect(marker.children).toHaveLength(1);
    expect(marker.children[0]).toHaveProperty('props.collapsable', false);
  }
  expect(screen.UNSAFE_queryAllByType(Image)).toHaveLength(0);
  const pins = screen.UNSAFE_getAllByType(SystemImage);
  expect(pins).toHaveLength(2);
  for (const pin of pins)
    fireEvent(pin, 'load', { nativeEvent: { source: { uri: '', width: 1, height: 1 } } });
  expect(mockRedraw).toHaveBeenCalledTimes(2);
});
