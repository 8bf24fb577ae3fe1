import { RenderIcon } from './RenderIcon';

export interface RowIconProps {
  url?: string;
  fallbackImageUrl?: string;
  size: number;
  /** Letters and photos fill their square: they are cut to a circle, as logos are. */
  isRound?: boolean;
  onLoad?: () => void;
}

/** An icon for the rows of long lists: they change their picture as they scroll by. */
export const RowIcon = (props: RowIconProps) => <RenderIcon key={props.url} {...props} />;
