import { RenderIcon } from './RenderIcon';

export interface RowIconProps {
  url?: string;
  fallbackImageUrl?: string;
  size: number;
  /** Cuts the icon to a circle, for initials and photos that fill their square. */
  isRound?: boolean;
  onLoad?: () => void;
}

/** Lists reuse their rows. The `key` keeps a failed icon from affecting the next row. */
export const RowIcon = (props: RowIconProps) => <RenderIcon key={props.url} {...props} />;
