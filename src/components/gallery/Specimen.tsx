import type { ReactNode } from 'react';
import type { Color } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface SpecimenProps {
  /** For example "CustomButton, loading". */
  name: string;
  background?: Color;
  /** Without side margins, for components that fill the width. */
  wide?: boolean;
  /** For components that fill a whole screen. */
  height?: number;
  children: ReactNode;
}

export function Specimen({ name, background, wide, height, children }: SpecimenProps) {
  return (
    <Stack mb="s6">
      <Text preset="xsmall medium" color="secondary" mx="s4" mb="s2">
        {name}
      </Text>
      <Stack
        px={wide ? 's0' : 's4'}
        py={background && !wide ? 's4' : 's0'}
        background={background}
        height={height}
        style={height ? { overflow: 'hidden' } : undefined}
      >
        {children}
      </Stack>
    </Stack>
  );
}
