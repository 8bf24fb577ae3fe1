import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { Color } from '../../constants/tokens';
import { screenWidth } from '../../platform/screen';
import { currencyFormatted, inWholeDollars } from '../../utils/money';
import { isOverLimit, usedShare } from './shares';

/** True on many Android phones too. At this width a large amount beside its limit would wrap the name. */
const isTight = screenWidth < 375;
/**
 * On a narrow screen the amounts are smaller, and a limit that doesn't fit beside its amount wraps to the next line.
 */
const amountText = isTight ? 'xsmall' : 'small';
const beforeLimit = isTight ? '/\u200B' : '/';
/**
 * The amounts shrink before the name does, so that the name doesn't wrap. The minimum keeps each amount on one line.
 */
const amountRoom = isTight && { flexShrink: 1e9, minWidth: 68 };

interface CategoryRowProps {
  name?: string;
  logoId?: string;
  color?: string;
  amount?: number;
  projected?: number;
  /** False if there is no budget to compare the amount with. */
  isBudgeted?: boolean;
  status: string;
  isLast: boolean;
  onPress: () => void;
}

export function CategoryRow({
  name,
  logoId,
  color,
  amount,
  projected,
  isBudgeted = true,
  status,
  isLast,
  onPress,
}: CategoryRowProps) {
  const isOver = isBudgeted && isOverLimit(amount, projected);
  return (
    <FeatureListItem
      iconUri={`App%20Icons/Category%20Icons/Primary/${logoId}`}
      fallbackIconUri={`icons/${logoId}`}
      iconSize={48}
      backgroundColor="red60"
      title={name}
      allowTitleWrap
      progress={isBudgeted ? usedShare(amount, projected) : 0}
      tintColor={isOver ? '#F13E43' : (color as Color)}
      showWarningInProgress={isOver}
      lastItem={isLast}
      childrenStyle={amountRoom}
      isChildrenWhole
      noRightPadding={isTight}
      onPress={onPress}
    >
      <Stack align="end">
        <Text preset={amountText} align="right">
          <Text preset={`${amountText} semiBold`}>{currencyFormatted(amount ?? 0, false, false, true)}</Text>
          {isBudgeted && (
            <Text preset={amountText} color="grey20">
              {beforeLimit}
              {inWholeDollars(projected ?? 0)}
            </Text>
          )}
        </Text>
        <Text preset={amountText} color="secondary" align="right">
          {status}
        </Text>
      </Stack>
    </FeatureListItem>
  );
}
