import { useState } from 'react';
import type { GraphQLFailure } from '../../api/graphQLFetcher';
import { refusalIn } from '../../services/problemIn';
import { sleep } from '../../utils/records';
import { CustomButton } from '../button/CustomButton';
import { Icon, type IconName } from '../icons/Icon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

export interface LoadFailedProps {
  /** The `reload` of what failed. */
  onRetry: () => unknown;
  /** What didn't load. */
  message?: string;
  /** Where the backend itself said no, its reason stands in place of `message`. */
  error?: GraphQLFailure;
  /** Within a card or a list, where the rest of the page stands. */
  compact?: boolean;
  /** What helps where another try wouldn't. */
  way?: { icon: IconName; label: string; go: () => unknown };
}

/** Even where the next try fails at once, the person sees that there was one. */
const SEEN_MS = 400;

/** Takes the place of what couldn't be loaded, on every page at the same distance from what stands above. */
export function LoadFailed({
  onRetry,
  message = 'We couldn’t load this right now.',
  error,
  compact = false,
  way,
}: LoadFailedProps) {
  const [isRetrying, setIsRetrying] = useState(false);

  async function retry() {
    setIsRetrying(true);
    await Promise.allSettled([onRetry(), sleep(SEEN_MS)]);
    setIsRetrying(false);
  }

  const words = (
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
  const button = way ? (
    <CustomButton size="small" height={44} label={way.label} onPress={way.go} />
  ) : (
    <CustomButton outline size="small" height={44} label="Try again" loading={isRetrying} onPress={retry} />
  );
  return compact ? (
    <Stack row align="center" justify="between" gap="s4" py="s3">
      {words}
      {button}
    </Stack>
  ) : (
    <Stack align="center" gap="s4" px="s6" py="s10">
      <Stack center size={64} radius="br100" background="grey70">
        <Icon name={way?.icon ?? 'again'} size={28} color="secondary" />
      </Stack>
      {words}
      {button}
    </Stack>
  );
}
