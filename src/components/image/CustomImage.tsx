import { Image, type ImageProps } from 'expo-image';

/** A picture by address, vector or not, kept in memory and on disk. */
export const CustomImage = (props: ImageProps) => (
  <Image contentFit="contain" cachePolicy="memory-disk" accessibilityLabel={props.alt ?? ''} {...props} />
);
