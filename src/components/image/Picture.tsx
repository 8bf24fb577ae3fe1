import { Image, type ImageProps } from 'expo-image';
import { useContext, useId, useLayoutEffect } from 'react';
import { type ImageStyle, Image as SystemImage } from 'react-native';
import { Captured, markLoaded, markLoading } from './Captured';

export interface PictureProps extends Omit<ImageProps, 'source' | 'contentFit'> {
  source?: string | { uri?: string };
  contentFit?: 'contain' | 'cover' | 'fill';
}

/** React Native's own image, behind the same props. */
function CapturedPicture({
  source,
  contentFit,
  style,
  tintColor,
  accessible,
  accessibilityLabel,
  onLoad,
  onError,
}: PictureProps) {
  const address = typeof source === 'string' ? source : source?.uri;
  const id = useId();
  useLayoutEffect(() => {
    if (!address) return;
    markLoading(id);
    return () => void markLoaded(id);
  }, [id, address]);
  return (
    <SystemImage
      // React Native can't draw an SVG: the CDN has to send a PNG.
      source={address ? { uri: address.replace('/image/upload/', '/image/upload/f_png/') } : undefined}
      resizeMode={contentFit === 'fill' ? 'stretch' : contentFit}
      style={[style as ImageStyle, tintColor ? { tintColor } : undefined]}
      // A capture in the middle of a fade would show a pale picture.
      fadeDuration={0}
      accessible={accessible}
      accessibilityLabel={accessibilityLabel}
      onLoad={({ nativeEvent: { source: loaded } }) =>
        onLoad?.({ cacheType: 'none', source: { ...loaded, url: loaded.uri, mediaType: null } })
      }
      onError={({ nativeEvent }) => onError?.({ error: String(nativeEvent.error) })}
      onLoadEnd={() => markLoaded(id)}
    />
  );
}

/** A picture by address, drawn by the kit that can draw it where it stands. */
export const Picture = (props: PictureProps) =>
  useContext(Captured) ? <CapturedPicture {...props} /> : <Image {...props} />;
