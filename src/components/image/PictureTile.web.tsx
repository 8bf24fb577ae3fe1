import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Press } from '../ui/Press';
import type { PictureTileProps } from './PictureTile';

/** A background doesn't tell that it failed; the browser loads it once for both. */
function useHasFailed(source?: string): boolean {
  const [failed, setFailed] = useState<string>();
  useEffect(() => {
    if (!source) return;
    const picture = new Image();
    picture.onerror = () => setFailed(source);
    picture.src = source;
    return () => {
      picture.onerror = null;
    };
  }, [source]);
  return !!source && source === failed;
}

/** One box, and nothing to clip: each further one costs every frame of a scrolling grid its time. */
export function PictureTile({ source, style, children, ...press }: PictureTileProps) {
  const isMissing = useHasFailed(source) || !source;
  const picture = {
    backgroundImage: isMissing ? undefined : `url(${JSON.stringify(source)})`,
    backgroundSize: 'cover',
    backgroundPosition: 'center',
  } as ViewStyle;
  return (
    <Press {...press} style={[style, picture]}>
      {isMissing && children}
    </Press>
  );
}
