import type { ReactNode } from 'react';
import { Stack } from './Stack';
import { Text } from './Text';

export interface FieldFrameProps {
  label?: string;
  /** What is wrong with the value; the field turns red. */
  error?: string;
  /** Help that stands below as long as nothing is wrong. */
  hint?: string;
}

export const fieldBorder = (error?: string, isActive = false) =>
  error ? 'red20' : isActive ? 'primary' : 'grey50';

/** Label above, message below: what all fields of a form have in common. */
export const FieldFrame = ({ label, error, hint, children }: FieldFrameProps & { children: ReactNode }) => (
  <Stack mb="s4">
    {!!label && (
      <Text preset="body" mb="s2" aria-hidden>
        {label}
      </Text>
    )}
    {children}
    {!!error && (
      <Text preset="small" color="red20" mt="s2" role="alert">
        {error}
      </Text>
    )}
    {!error && !!hint && (
      <Text preset="small" color="secondary" mt="s2">
        {hint}
      </Text>
    )}
  </Stack>
);
