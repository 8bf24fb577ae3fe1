import { memo, useState } from 'react';
import { Picture, type PictureProps } from './Picture';

/** Semi-transparent grey, shown while a picture loads. */
export const blurredImage = {
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAACgAAAAoCAYAAACM/rhtAAAASUlEQVR42u3QoREAIAwEwYgUTqkMii4CNICO2DdnfzbX3CPuqio6Njufe83O5wgSJEiQIEGCBAkSJEiQIEGCBAkSJEiQIEGCnx61s1f12SYvXAAAAABJRU5ErkJggg==',
};

interface ProgressiveImageProps extends Omit<PictureProps, 'placeholder'> {
  thumbnailSource?: PictureProps['placeholder'];
}

export const ProgressiveImage = memo(function ProgressiveImage({
  source,
  thumbnailSource = blurredImage,
  style,
  onLoad,
  onError,
  ...props
}: ProgressiveImageProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const hasSource = !!(typeof source === 'string' ? source : source?.uri);
  return (
    <Picture
      source={source}
      // A placeholder without a source would look as if a picture were loading for ever.
      placeholder={hasSource ? thumbnailSource : undefined}
      placeholderContentFit="cover"
      transition={{ duration: 500, timing: 'ease-in-out' }}
      cachePolicy="memory-disk"
      accessibilityLabel={props.alt ?? ''}
      {...props}
      // Otherwise the placeholder of a failed picture would stay.
      style={[style, hasFailed && { opacity: 0 }]}
      onLoad={(event) => {
        setHasFailed(false);
        onLoad?.(event);
      }}
      onError={(event) => {
        setHasFailed(true);
        onError?.(event);
      }}
    />
  );
});
