import { Divider } from '../../components/layout/Divider';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { currencyFormatted } from '../../utils/money';

/** Aligns the rows with the text of the row above: the width of its icon and the distance from the left. */
const INDENT = 64;

export const AmountRow = ({ title, amount }: { title: string; amount: number }) => (
  <Stack row justify="between" py="s1" gap="s4">
    <Text preset="small" color="secondary" shrink>
      {title}
    </Text>
    <Text preset="small medium">{currencyFormatted(amount)}</Text>
  </Stack>
);

export function AmountBreakdownComponent({ amountBreakdown }: Pick<TransactionDetail, 'amountBreakdown'>) {
  const { walletAmount = 0, brellaAmount = 0, cashboostAmount = 0 } = amountBreakdown ?? {};
  const parts = [
    { title: 'Kivo balance', amount: walletAmount },
    { title: 'Brella', amount: brellaAmount },
    { title: 'Cashboost', amount: cashboostAmount },
  ];
  return (
    <Stack pl={INDENT} pt="s2">
      {parts
        .filter(({ amount }) => amount > 0)
        .map((part) => (
          <AmountRow key={part.title} {...part} />
        ))}
      <Divider />
      <AmountRow title="Total" amount={walletAmount + brellaAmount + cashboostAmount} />
      <Divider />
    </Stack>
  );
}
