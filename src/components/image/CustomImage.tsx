import { Picture, type PictureProps } from './Picture';

/** A picture by address, vector or not, kept in memory and on disk. */
export const CustomImage = (props: PictureProps) => (
  <Picture contentFit="contain" cachePolicy="memory-disk" accessibilityLabel={props.alt ?? ''} {...props} />
);
