import type { Spot } from './types';

/** Of the way between the two spots: what a map shows around them. */
const ROOM = 2.2;

/** The part of the world that shows both spots. */
export const regionOf = (from: Spot, to: Spot) => ({
  latitude: (from.latitude + to.latitude) / 2,
  longitude: (from.longitude + to.longitude) / 2,
  latitudeDelta: Math.abs(from.latitude - to.latitude) * ROOM,
  longitudeDelta: Math.abs(from.longitude - to.longitude) * ROOM,
});

interface Area {
  width: number;
  height: number;
}

/** Where the spots lie in an area that shows their region, north up and as far as possible. */
export function placesIn({ width, height }: Area, from: Spot, to: Spot) {
  const { latitude, longitude, latitudeDelta, longitudeDelta } = regionOf(from, to);
  // Towards the poles a degree of longitude gets shorter.
  const narrowing = Math.cos((latitude * Math.PI) / 180);
  const scale = Math.min(width / (longitudeDelta * narrowing), height / latitudeDelta);
  const pointsPerDegree = Number.isFinite(scale) ? scale : 0;
  return [from, to].map((spot) => ({
    x: width / 2 + (spot.longitude - longitude) * narrowing * pointsPerDegree,
    y: height / 2 - (spot.latitude - latitude) * pointsPerDegree,
  })) as [{ x: number; y: number }, { x: number; y: number }];
}
