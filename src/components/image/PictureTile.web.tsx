import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { Press } from '../ui/Press';
import type { PictureTileProps } from './PictureTile';

/** A CSS background doesn't report errors, so an `Image` loads the same address. The browser downloads it only once. */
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

/** A single element with a CSS background: each further element makes a large grid scroll less smoothly. */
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
