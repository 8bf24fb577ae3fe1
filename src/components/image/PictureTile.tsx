import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { Press } from '../ui/Press';
import { ProgressiveImage } from './ProgressiveImage';

export interface PictureTileProps {
  source?: string;
  /** For screen readers. */
  label?: string;
  style: StyleProp<ViewStyle>;
  onPress: () => unknown;
  /** Shown if there is no picture or if it fails to load. */
  children: ReactNode;
}

const clipped = { overflow: 'hidden' } as const;
const filled = { position: 'absolute', inset: 0 } as const;

export function PictureTile({ source, style, children, ...press }: PictureTileProps) {
  // A list reuses its rows for other pictures, so this is the failed address instead of a flag.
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
