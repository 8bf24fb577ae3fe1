import { Picture, type PictureProps } from './Picture';

export const CustomImage = (props: PictureProps) => (
  <Picture contentFit="contain" cachePolicy="memory-disk" accessibilityLabel={props.alt ?? ''} {...props} />
);
