import { ProgressiveImage } from './ProgressiveImage';

const filled = { position: 'absolute', inset: 0 } as const;

export interface TileImageProps {
  source: string;
  /** There is none to be had. */
  onError: () => void;
}

/** The picture that fills a tile of a long grid. */
export const TileImage = ({ source, onError }: TileImageProps) => (
  <ProgressiveImage
    source={source}
    recyclingKey={source}
    contentFit="cover"
    style={filled}
    onError={onError}
  />
);
