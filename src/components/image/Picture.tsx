import { Image, type ImageProps } from 'expo-image';
import { useContext, useId, useLayoutEffect } from 'react';
import { type ImageStyle, Image as SystemImage } from 'react-native';
import { Captured, markLoaded, markLoading } from './Captured';

export interface PictureProps extends Omit<ImageProps, 'source' | 'contentFit'> {
  source?: string | { uri?: string };
  contentFit?: 'contain' | 'cover' | 'fill';
}

/** React Native's `Image` with the props of `expo-image`. Unlike that, it can be captured on Android. */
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
      // React Native can't render SVG files, so the CDN has to convert them to PNG.
      source={address ? { uri: address.replace('/image/upload/', '/image/upload/f_png/') } : undefined}
      resizeMode={contentFit === 'fill' ? 'stretch' : contentFit}
      style={[style as ImageStyle, tintColor ? { tintColor } : undefined]}
      // A capture during the fade-in would show a pale picture.
      fadeDuration={0}
      accessible={accessible}
      accessibilityLabel={accessibilityLabel}
      onLoad={({ nativeEvent: { source: loaded } }) =>
        onLoad?.({ cacheType: 'none', source: { ...loaded, url: loaded.uri, mediaType: null } })
      }
      onError={({ nativeEvent }) => {
        // Android doesn't call `onLoadEnd` after an error.
        markLoaded(id);
        onError?.({ error: String(nativeEvent.error) });
      }}
      onLoadEnd={() => markLoaded(id)}
    />
  );
}

export const Picture = (props: PictureProps) =>
  useContext(Captured) ? <CapturedPicture {...props} /> : <Image {...props} />;
