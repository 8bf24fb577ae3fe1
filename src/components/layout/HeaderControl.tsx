import type { ReactNode } from 'react';
import type { Color, Space } from '../../constants/tokens';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';

interface HeaderControlProps {
  label: string;
  /** Colour of the round disc behind it; without one it stands free. */
  disc?: Color;
  mr?: Space;
  onPress: () => unknown;
  children: ReactNode;
}

/** A control at either end of a header: as high as the header, wide enough for a thumb. */
export function HeaderControl({ label, disc, mr, onPress, children }: HeaderControlProps) {
  if (!disc) {
    return (
      <Press label={label} onPress={onPress} px="s4" mr={mr} center style={{ alignSelf: 'stretch' }}>
        {children}
      </Press>
    );
  }
  return (
    <Stack px="s4">
      <Press label={label} onPress={onPress} size={48} radius="br100" background={disc} center>
        {children}
      </Press>
    </Stack>
  );
}

/** As wide as a control, so that a title stays in the middle. */
export const NoControl = () => <Stack width={56} />;
