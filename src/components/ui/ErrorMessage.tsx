import { Stack } from './Stack';
import { Text } from './Text';

/** What went wrong with a form as a whole. */
export const ErrorMessage = ({ message }: { message?: string }) =>
  message ? (
    <Stack background="red80" radius="br30" p="s4" my="s4" role="alert">
      <Text preset="small" color="red20">
        {message}
      </Text>
    </Stack>
  ) : null;
