import { memo, useState } from 'react';
import { Picture, type PictureProps } from './Picture';

/** Soft greys, half transparent, that stand for any picture until it is here. */
export const blurredImage = {
  uri: 'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAACgAAAAoCAYAAACM/rhtAAAASUlEQVR42u3QoREAIAwEwYgUTqkMii4CNICO2DdnfzbX3CPuqio6Njufe83O5wgSJEiQIEGCBAkSJEiQIEGCBAkSJEiQIEGCnx61s1f12SYvXAAAAABJRU5ErkJggg==',
};

interface ProgressiveImageProps extends Omit<PictureProps, 'placeholder'> {
  thumbnailSource?: PictureProps['placeholder'];
}

/** A picture that comes out of a blurred one while it loads. One that fails leaves its place empty. */
export const ProgressiveImage = memo(function ProgressiveImage({
  thumbnailSource = blurredImage,
  style,
  onLoad,
  onError,
  ...props
}: ProgressiveImageProps) {
  const [isMissing, setIsMissing] = useState(false);
  return (
    <Picture
      placeholder={thumbnailSource}
      placeholderContentFit="cover"
      transition={{ duration: 500, timing: 'ease-in-out' }}
      cachePolicy="memory-disk"
      accessibilityLabel={props.alt ?? ''}
      {...props}
      // The placeholder would stay for ever.
      style={[style, isMissing && { opacity: 0 }]}
      onLoad={(event) => {
        setIsMissing(false);
        onLoad?.(event);
      }}
      onError={(event) => {
        setIsMissing(true);
        onError?.(event);
      }}
    />
  );
});
