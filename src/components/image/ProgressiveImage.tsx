import { Image, type ImageProps } from 'expo-image';
import { memo } from 'react';

/** Soft colours that stand for any picture until it is here. */
export const blurredImage = { blurhash: 'L6Pj0^jE.AyE_3t7t7R**0o#DgR4' };

interface ProgressiveImageProps extends Omit<ImageProps, 'placeholder'> {
  thumbnailSource?: ImageProps['placeholder'];
}

/** A picture that comes out of a blurred one while it loads. */
export const ProgressiveImage = memo(function ProgressiveImage({
  thumbnailSource = blurredImage,
  ...props
}: ProgressiveImageProps) {
  return (
    <Image
      placeholder={thumbnailSource}
      placeholderContentFit="cover"
      transition={{ duration: 500, timing: 'ease-in-out' }}
      cachePolicy="memory-disk"
      accessibilityLabel={props.alt ?? ''}
      {...props}
    />
  );
});
