import type { TileImageProps } from './TileImage';

const filled = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' } as const;

/** Just the browser's own picture: anything more would cost a row its time. */
export const TileImage = ({ source, onError }: TileImageProps) => (
  // Another element for another picture: the last one never stands in the place of the next.
  <img key={source} src={source} alt="" decoding="async" onError={onError} style={filled} />
);
