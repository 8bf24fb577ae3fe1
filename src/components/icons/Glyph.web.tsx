import { colorValue } from '../../constants/tokens';
import type { GlyphProps } from './Glyph';

/** Browsers draw paths themselves, so the first load carries no drawing library. */
export function Glyph({
  d,
  width,
  height = width,
  box = [24, 24],
  fill,
  stroke,
  strokeWidth,
  dash,
}: GlyphProps) {
  return (
    <svg
      aria-hidden
      width={width}
      height={height}
      viewBox={`0 0 ${box[0]} ${box[1]}`}
      style={{ display: 'block', flexShrink: 0 }}
    >
      <path
        d={d}
        fill={fill ? colorValue(fill) : 'none'}
        fillRule="evenodd"
        stroke={stroke && colorValue(stroke)}
        strokeWidth={strokeWidth}
        strokeDasharray={dash}
        strokeLinecap={dash ? 'butt' : 'round'}
        strokeLinejoin="round"
      />
    </svg>
  );
}
