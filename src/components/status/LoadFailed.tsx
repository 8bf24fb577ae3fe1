import { useState } from 'react';
import type { GraphQLFailure } from '../../api/graphQLFetcher';
import { refusalIn } from '../../services/problemIn';
import { sleep } from '../../utils/records';
import { CustomButton } from '../button/CustomButton';
import { Icon, type IconName } from '../icons/Icon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

export interface LoadFailedProps {
  /** The `reload` function of the request that failed. */
  onRetry: () => unknown;
  message?: string;
  /** If the backend refused the request, its reason replaces `message`. */
  error?: GraphQLFailure;
  /** A single row, for use within a card or a list. */
  compact?: boolean;
  /** Replaces "Try again" if a retry can't help. */
  action?: { icon: IconName; label: string; go: () => unknown };
}

/** Shows the button's spinner for at least this time. If a retry failed at once, the tap would seem to do nothing. */
const MIN_SPINNER_MS = 400;

export function LoadFailed({
  onRetry,
  message = 'We couldn’t load this right now.',
  error,
  compact = false,
  action,
}: LoadFailedProps) {
  const [isRetrying, setIsRetrying] = useState(false);

  async function retry() {
    setIsRetrying(true);
    await Promise.allSettled([onRetry(), sleep(MIN_SPINNER_MS)]);
    setIsRetrying(false);
  }

  const messageText = (
    <Text
      role="alert"
      preset={compact ? 'small' : undefined}
      color="secondary"
      align={compact ? undefined : 'center'}
      shrink
    >
      {refusalIn(error) ?? message}
    </Text>
  );
  const button = action ? (
    <CustomButton size="small" height={44} label={action.label} onPress={action.go} />
  ) : (
    <CustomButton outline size="small" height={44} label="Try again" loading={isRetrying} onPress={retry} />
  );
  return compact ? (
    <Stack row align="center" justify="between" gap="s4" py="s3">
      {messageText}
      {button}
    </Stack>
  ) : (
    <Stack align="center" gap="s4" px="s6" py="s10">
      <Stack center size={64} radius="br100" background="grey70">
        <Icon name={action?.icon ?? 'again'} size={28} color="secondary" />
      </Stack>
      {messageText}
      {button}
    </Stack>
  );
}
