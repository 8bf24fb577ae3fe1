import { useState } from 'react';
import type { DimensionValue } from 'react-native';
import { colors, radii, spacing } from '../../constants/tokens';
import { randomNum } from '../../utils/records';
import { Looping } from '../ui/Looping';

interface BoxProps {
  height?: DimensionValue;
  width?: DimensionValue;
  rounded?: boolean;
  /** Another block follows in the row. */
  hasNext?: boolean;
  marginBottom?: number;
}

/** The breathing grey block that stands for something still loading. No two of them breathe in step. */
export function Box({
  height,
  width,
  rounded = false,
  hasNext = false,
  marginBottom = spacing.s2,
}: BoxProps) {
  const [delay] = useState(() => randomNum(1000));
  const style = {
    height,
    width,
    marginBottom,
    marginRight: hasNext ? 14 : 0,
    flexGrow: 1,
    borderRadius: radii[rounded ? 'br100' : 'br40'],
    backgroundColor: colors.grey60,
  };
  return <Looping opacity={[0.5, 0.8]} ms={1500} returns delay={delay} style={style} />;
}
