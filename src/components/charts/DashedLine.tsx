import type { ReactNode } from 'react';
import { type Color, colorValue } from '../../constants/tokens';
import { Stack } from '../ui/Stack';

interface DashedLineProps {
  bottom?: number;
  color?: Color;
  labelChildren?: ReactNode;
}

export const DashedLine = ({ bottom = 0, color = 'primary', labelChildren }: DashedLineProps) => (
  <>
    <Stack pin="bottom" height={1} style={{ bottom, overflow: 'hidden' }}>
      {/* Phones can only dash a border on all four sides, so the other three are cut off. */}
      <Stack height={8} style={{ borderWidth: 2, borderStyle: 'dashed', borderColor: colorValue(color) }} />
    </Stack>
    {labelChildren}
  </>
);
