import { RenderIcon } from './RenderIcon';

export interface RowIconProps {
  url?: string;
  fallbackImageUrl?: string;
  size: number;
}

/** An icon for the rows of long lists: they change their picture as they scroll by. */
export const RowIcon = (props: RowIconProps) => <RenderIcon key={props.url} {...props} />;
