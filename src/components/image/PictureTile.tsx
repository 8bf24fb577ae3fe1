import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Press } from '../ui/Press';
import { ProgressiveImage } from './ProgressiveImage';

export interface PictureTileProps {
  source?: string;
  /** What the picture shows. */
  label?: string;
  style: StyleProp<ViewStyle>;
  onPress: () => unknown;
  /** In place of a picture that can't be had. */
  children: ReactNode;
}

const clipped = { overflow: 'hidden' } as const;
const filled = { position: 'absolute', inset: 0 } as const;

/** A picture to press, one of hundreds in a grid. */
export function PictureTile({ source, style, children, ...press }: PictureTileProps) {
  // Rows are drawn again for other pictures.
  const [failed, setFailed] = useState<string>();
  return (
    <Press {...press} style={[clipped, style]}>
      {source && source !== failed ? (
        <ProgressiveImage
          source={source}
          recyclingKey={source}
          contentFit="cover"
          style={filled}
          onError={() => setFailed(source)}
        />
      ) : (
        children
      )}
    </Press>
  );
}
