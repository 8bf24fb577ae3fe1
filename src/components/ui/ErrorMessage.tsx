import { Stack } from './Stack';
import { Text } from './Text';

interface ErrorMessageProps {
  message?: string;
  /** For the message below a single field, which has no box. */
  compact?: boolean;
}

export const ErrorMessage = ({ message, compact = false }: ErrorMessageProps) =>
  message ? (
    <Stack
      role="alert"
      mt={compact ? 's2' : 's4'}
      {...(!compact && { background: 'red80', radius: 'br30', p: 's4', mb: 's4' })}
    >
      <Text preset="small" color="red20">
        {message}
      </Text>
    </Stack>
  ) : null;
