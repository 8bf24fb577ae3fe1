import { useState } from 'react';
import type { DimensionValue } from 'react-native';
import { colors, radii, spacing } from '../../constants/tokens';
import { randomNum } from '../../utils/records';
import { Looping } from '../ui/Looping';

interface BoxProps {
  height?: DimensionValue;
  width?: DimensionValue;
  rounded?: boolean;
  /** Leaves a gap to the next block in the row. */
  hasNext?: boolean;
  marginBottom?: number;
}

/** A pulsing grey block in place of content that is loading. The random delay keeps blocks from pulsing in step. */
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
