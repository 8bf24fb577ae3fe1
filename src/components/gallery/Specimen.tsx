import type { ReactNode } from 'react';
import type { Color } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface SpecimenProps {
  /** Component and state: "CustomButton, loading". */
  name: string;
  background?: Color;
  /** Without the side margins, for what fills the width. */
  wide?: boolean;
  /** A screen of its own, as high as a phone would leave it. */
  height?: number;
  children: ReactNode;
}

/** One component in one state, with its caption. */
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
