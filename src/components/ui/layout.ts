import type { DimensionValue, ViewStyle } from 'react-native';
import {
  type Color,
  colorValue,
  type Radius,
  radii,
  type Space,
  shadows,
  spaceValue,
} from '../../constants/tokens';

const sides = {
  m: 'margin',
  mx: 'marginHorizontal',
  my: 'marginVertical',
  mt: 'marginTop',
  mb: 'marginBottom',
  ml: 'marginLeft',
  mr: 'marginRight',
  p: 'padding',
  px: 'paddingHorizontal',
  py: 'paddingVertical',
  pt: 'paddingTop',
  pb: 'paddingBottom',
  pl: 'paddingLeft',
  pr: 'paddingRight',
  gap: 'gap',
} as const;

const alignments = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  stretch: 'stretch',
  baseline: 'baseline',
} as const;

const distributions = {
  start: 'flex-start',
  center: 'center',
  end: 'flex-end',
  between: 'space-between',
  around: 'space-around',
  evenly: 'space-evenly',
} as const;

const pins = {
  all: { top: 0, right: 0, bottom: 0, left: 0 },
  top: { top: 0, right: 0, left: 0 },
  bottom: { right: 0, bottom: 0, left: 0 },
  left: { top: 0, bottom: 0, left: 0 },
  right: { top: 0, right: 0, bottom: 0 },
} as const;

const flags = {
  row: { flexDirection: 'row' },
  wrap: { flexWrap: 'wrap' },
  center: { alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1 },
  shrink: { flexShrink: 1 },
} as const satisfies Record<string, ViewStyle>;

/**
 * The width of each of `count` columns in a row that wraps. It is slightly less than the exact share: phones add the
 * widths with rounding errors, and the last column would often wrap.
 */
export const columnOf = (count: number): `${number}%` => `${Math.floor(9999 / count) / 100}%`;

type Sides = { [side in keyof typeof sides]?: Space };
type Flags = { [flag in keyof typeof flags]?: boolean };

/**
 * Shorthands for styles with the design tokens: `<Stack row align="center" px="s4" background="grey80" radius="br20">`.
 */
export interface LayoutProps extends Sides, Flags {
  /** Across the direction of the stack. */
  align?: keyof typeof alignments;
  /** Along the direction of the stack. */
  justify?: keyof typeof distributions;
  background?: Color;
  /** A border of one point. */
  border?: Color;
  radius?: Radius;
  shadow?: keyof typeof shadows;
  width?: DimensionValue;
  height?: DimensionValue;
  /** Width and height at once. */
  size?: number;
  /** Positions it absolutely, at an edge of its parent. */
  pin?: keyof typeof pins;
}

const others: {
  [key in Exclude<keyof LayoutProps, keyof Sides | keyof Flags>]-?: (value: never) => ViewStyle;
} = {
  align: (value: keyof typeof alignments) => ({ alignItems: alignments[value] }),
  justify: (value: keyof typeof distributions) => ({ justifyContent: distributions[value] }),
  background: (value: Color) => ({ backgroundColor: colorValue(value) }),
  border: (value: Color) => ({ borderWidth: 1, borderColor: colorValue(value) }),
  radius: (value: Radius) => ({ borderRadius: typeof value === 'number' ? value : radii[value] }),
  shadow: (value: keyof typeof shadows) => ({ boxShadow: shadows[value] }),
  width: (width: DimensionValue) => ({ width }),
  height: (height: DimensionValue) => ({ height }),
  size: (size: number) => ({ width: size, height: size }),
  pin: (value: keyof typeof pins) => ({ position: 'absolute', ...pins[value] }),
};

/** Separates the layout shorthands from a component's other props. */
export function splitLayout<P extends LayoutProps>(props: P): [ViewStyle, Omit<P, keyof LayoutProps>] {
  const style: Record<string, unknown> = {};
  const rest: Record<string, unknown> = {};
  for (const [name, value] of Object.entries(props)) {
    if (name in sides) {
      if (value !== undefined) style[sides[name as keyof Sides]] = spaceValue(value as Space);
    } else if (name in flags) {
      if (value) Object.assign(style, flags[name as keyof Flags]);
    } else if (name in others) {
      if (value !== undefined) Object.assign(style, others[name as keyof typeof others](value as never));
    } else rest[name] = value;
  }
  return [style as ViewStyle, rest as Omit<P, keyof LayoutProps>];
}
