import { RenderIcon } from '../../components/image/RenderIcon';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { DisplayMoney } from '../../domains/wallet/DisplayMoney';
import { inDollars } from '../../utils/money';
import type { HomeData } from './useHome';

/**
 * The amount that the user can withdraw. During a review it includes the money that is held, and the text below it
 * shows how much is available now.
 */
export function HomeAmount({ home }: { home: HomeData }) {
  const { funds, isLoading, hasFailed, hasUserFailed, reload } = home;
  if (hasFailed) {
    return (
      // Has the height of the amount and its caption, so that nothing below it moves.
      <Stack justify="center" style={{ minHeight: 94 }}>
        <LoadFailed compact message="We couldn’t load your account." onRetry={reload} />
      </Stack>
    );
  }
  const { withdrawalLimit = 0, flaggedForReview: isHeld, flaggedForReviewAmount = 0 } = funds ?? {};
  return (
    <Stack>
      <DisplayMoney
        loading={isLoading}
        value={isHeld ? withdrawalLimit + flaggedForReviewAmount : withdrawalLimit}
        fontSize={48}
        lineHeight={72}
      />
      {isHeld ? (
        <Stack row align="center" gap="s1">
          <RenderIcon url="icons/warning-yellow.png" size={14} />
          <Text color="secondary">{`${inDollars(withdrawalLimit)} available now`}</Text>
        </Stack>
      ) : (
        <Text color="secondary">Available now</Text>
      )}
      {hasUserFailed && (
        <LoadFailed compact message="We couldn’t load the rest of your account." onRetry={reload} />
      )}
    </Stack>
  );
}
