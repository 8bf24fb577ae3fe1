import type { ReactNode } from 'react';
import { RowIcon } from '../../components/image/RowIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { PrimaryCard } from '../../operations/feedResponses';
import { extractTime24hoursFromDateString } from '../../utils/dates';
import { logoOf, titleOf } from './cardWords';

interface CardHeadProps {
  card: PrimaryCard;
  date?: string;
  children?: ReactNode;
}

export function CardHead({ card, date, children }: CardHeadProps) {
  const { isOfBank, ...logo } = logoOf(card);
  return (
    <Stack row align="center" gap="s3" p="s4">
      <Stack
        size={33}
        center
        radius="br100"
        border={isOfBank ? '#d9d9d9' : undefined}
        style={{ flexShrink: 0 }}
      >
        <RowIcon {...logo} size={32} />
      </Stack>
      <Stack fill>
        <Text preset="h4" role="heading" aria-level={2}>
          {titleOf(card)}
        </Text>
        {!!date && (
          <Text preset="small" color="secondary">
            {extractTime24hoursFromDateString(date)}
          </Text>
        )}
      </Stack>
      {children}
    </Stack>
  );
}
