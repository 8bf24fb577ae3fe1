import type { Spot } from './types';

/** The map's size, as a multiple of the distance between the two spots. */
const PADDING = 2.2;

export const regionOf = (from: Spot, to: Spot) => ({
  latitude: (from.latitude + to.latitude) / 2,
  longitude: (from.longitude + to.longitude) / 2,
  latitudeDelta: Math.abs(from.latitude - to.latitude) * PADDING,
  longitudeDelta: Math.abs(from.longitude - to.longitude) * PADDING,
});

interface Area {
  width: number;
  height: number;
}

/** The positions of both spots in an area that shows the region as large as possible, with north at the top. */
export function positionsIn({ width, height }: Area, from: Spot, to: Spot) {
  const { latitude, longitude, latitudeDelta, longitudeDelta } = regionOf(from, to);
  // A degree of longitude is shorter near the poles.
  const longitudeScale = Math.cos((latitude * Math.PI) / 180);
  const scale = Math.min(width / (longitudeDelta * longitudeScale), height / latitudeDelta);
  const pointsPerDegree = Number.isFinite(scale) ? scale : 0;
  return [from, to].map((spot) => ({
    x: width / 2 + (spot.longitude - longitude) * longitudeScale * pointsPerDegree,
    y: height / 2 - (spot.latitude - latitude) * pointsPerDegree,
  })) as [{ x: number; y: number }, { x: number; y: number }];
}
