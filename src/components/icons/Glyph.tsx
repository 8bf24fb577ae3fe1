import { type Color, colorValue } from '../../constants/tokens';
import { Path, Svg } from './shapes';

export interface GlyphProps {
  /** SVG path data. */
  d: string;
  width: number;
  height?: number;
  /** Width and height of the path's coordinate system. */
  box?: readonly [number, number];
  fill?: Color;
  stroke?: Color;
  strokeWidth?: number;
  dash?: string;
}

export const GRID = [24, 24] as const;

/** Screen readers skip it, so its parent needs a label. */
export function Glyph({ d, width, height = width, box = GRID, fill, stroke, strokeWidth, dash }: GlyphProps) {
  return (
    <Svg width={width} height={height} viewBox={`0 0 ${box[0]} ${box[1]}`} fill="none">
      <Path
        d={d}
        fill={fill ? colorValue(fill) : 'none'}
        fillRule="evenodd"
        stroke={stroke && colorValue(stroke)}
        strokeWidth={strokeWidth}
        strokeDasharray={dash}
        strokeLinecap={dash ? 'butt' : 'round'}
        strokeLinejoin="round"
      />
    </Svg>
  );
}
