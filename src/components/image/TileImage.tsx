import { ProgressiveImage } from './ProgressiveImage';

const filled = { position: 'absolute', inset: 0 } as const;

/** The picture that fills a tile of a long grid. */
export const TileImage = ({ source }: { source: string }) => (
  <ProgressiveImage source={source} recyclingKey={source} contentFit="cover" style={filled} />
);
