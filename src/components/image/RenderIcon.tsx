import { memo, useEffect, useRef, useState } from 'react';
import { type Color, colorValue } from '../../constants/tokens';
import { Picture } from './Picture';
import { iconAddress, isLogo } from './pictureAddress';

interface RenderIconProps {
  /** A URL, or a path in the app's folder on the image CDN. */
  url?: string | null;
  size?: number;
  fallbackImageUrl?: string | null;
  tintColor?: Color;
  isRound?: boolean;
  /** For screen readers, if no text next to the icon says the same. */
  label?: string;
  onLoad?: () => void;
}

const ring = { borderWidth: 1, borderColor: colorValue('grey50'), borderRadius: 100, padding: 1 } as const;
const round = { borderRadius: 100 } as const;

export const RenderIcon = memo(function RenderIcon({
  url,
  size = 20,
  fallbackImageUrl,
  tintColor,
  isRound,
  label,
  onLoad,
}: RenderIconProps) {
  const [current, setCurrent] = useState(url);
  const errors = useRef(0);
  useEffect(() => setCurrent(url), [url]);

  function onError() {
    if (errors.current >= 2) return;
    errors.current += 1;
    if (fallbackImageUrl) setCurrent(fallbackImageUrl);
  }

  // An empty `url` never triggers `onError`, so it is replaced by the fallback here.
  const address = current || fallbackImageUrl;
  return (
    <Picture
      source={address ? { uri: iconAddress(address, size) } : undefined}
      style={[{ width: size, height: size }, address && isLogo(address) ? ring : isRound && round]}
      tintColor={tintColor && colorValue(tintColor)}
      contentFit="contain"
      cachePolicy="memory-disk"
      onLoad={onLoad}
      onError={onError}
      accessible={!!label}
      // In browsers `expo-image` takes the alternative text from this prop, not from `alt`.
      accessibilityLabel={label ?? ''}
    />
  );
});
