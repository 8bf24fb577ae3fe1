import type { ReactNode } from 'react';
import { type Color, colorValue } from '../../constants/tokens';
import { Stack } from '../ui/Stack';

interface DashedLineProps {
  bottom?: number;
  color?: Color;
  labelChildren?: ReactNode;
}

/** A level across the whole chart. */
export const DashedLine = ({ bottom = 0, color = 'primary', labelChildren }: DashedLineProps) => (
  <>
    <Stack pin="bottom" height={1} style={{ bottom, overflow: 'hidden' }}>
      {/* Phones dash only a border that goes all round, so the rest of it is cut off. */}
      <Stack height={8} style={{ borderWidth: 2, borderStyle: 'dashed', borderColor: colorValue(color) }} />
    </Stack>
    {labelChildren}
  </>
);
