import type { ReactNode } from 'react';
import type { Color, Space } from '../../constants/tokens';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';

interface HeaderControlProps {
  label: string;
  /** Colour of the round background, if there is one. */
  disc?: Color;
  mr?: Space;
  onPress: () => unknown;
  children: ReactNode;
}

/** A button at either end of a header. It fills the height of the header, so that it is easy to hit. */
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

/** As wide as a button, so that the title stays centred. */
export const NoControl = () => <Stack width={56} />;
