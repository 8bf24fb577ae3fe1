import { memo } from 'react';
import { HTMLRender } from '../../components/html/HTMLRender';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Divider } from '../../components/layout/Divider';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { extractTime24hoursFromDateString } from '../../utils/dates';

/** These speak of a bank account, and show its bank. */
const OF_BANKS =
  /income_deposited|overdraft_likely|low_balance_alert|upcoming_payment|atm_withdrawal_fee_charged|nsf_fee_charged|overdraft_fee_charged/;

function Logo({ cardKey = '', cardLogoId, secondaryCategoryLogoId }: PrimaryCard) {
  const isOfBank = OF_BANKS.test(cardKey);
  return (
    <Stack
      size={33}
      center
      radius="br100"
      border={isOfBank ? '#d9d9d9' : undefined}
      style={{ flexShrink: 0 }}
    >
      <RenderIcon
        url={isOfBank ? `icons/banks/${cardLogoId}` : `icons/${cardLogoId}`}
        fallbackImageUrl={isOfBank ? `icons/${secondaryCategoryLogoId}` : undefined}
        size={32}
      />
    </Stack>
  );
}

interface FeedCardProps {
  card: PrimaryCard;
  /** Nothing follows: no line below. */
  isLastItem?: boolean;
}

/** One thing that the backend found in a person's money. */
export const FeedCard = memo(function FeedCard({ card, isLastItem = false }: FeedCardProps) {
  const { cardName, displayDatetime, updatedAt, generatedComment } = card;
  const date = displayDatetime || updatedAt;
  return (
    <Stack background="white">
      <Stack row align="center" gap="s3" p="s4">
        <Logo {...card} />
        <Stack fill>
          <Text preset="h4" role="heading" aria-level={2}>
            {cardName || 'API data missing'}
          </Text>
          {!!date && (
            <Text preset="small" color="secondary">
              {extractTime24hoursFromDateString(date)}
            </Text>
          )}
        </Stack>
      </Stack>
      <Divider noMargin />
      <Stack p="s4">
        <HTMLRender html={generatedComment} />
      </Stack>
      {!isLastItem && <Divider height={8} noMargin />}
    </Stack>
  );
});
