import type { ReactNode } from 'react';
import { Stack } from '../ui/Stack';

/** Adds the standard side margins. */
export const Container = ({ children, fill = false }: { children?: ReactNode; fill?: boolean }) => (
  <Stack px="s4" style={fill && { flexGrow: 1 }}>
    {children}
  </Stack>
);
