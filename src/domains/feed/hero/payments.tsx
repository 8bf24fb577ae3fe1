import { Stack } from '../../../components/ui/Stack';
import { isNarrowScreen } from '../../../components/ui/screenSize';
import { Text } from '../../../components/ui/Text';
import {
  type HeroProps,
  Total,
  TransactionAmount,
  TransactionIcon,
  TransactionLine,
  TransactionWords,
} from './parts';

const upper = { borderTopLeftRadius: 10, borderTopRightRadius: 10 };

export const TransactionList = ({ info }: HeroProps) => (
  <Stack p="s4">
    <Stack border="grey60" style={upper}>
      {info.transactions?.map((of, index) => (
        <TransactionLine key={index} of={of} />
      ))}
    </Stack>
    <Total info={info} background="grey80" />
  </Stack>
);

/** Similar payments. Two are listed, more are shown as the first one and their number. */
export function MultipleCardPayment({ info }: HeroProps) {
  const { transactions = [] } = info;
  const [first] = transactions;
  return (
    <Stack px="s4" py="s8">
      <Stack border="grey60" p="s2" style={upper}>
        {transactions.length === 2
          ? transactions.map((of, index) => <TransactionLine key={index} of={of} />)
          : !!first && (
              <Stack row align="center" gap="s2">
                <Text style={{ fontSize: 40, lineHeight: 48 }} preset="semiBold">
                  {transactions.length}
                </Text>
                <Text preset="h1">x</Text>
                <TransactionIcon of={first} size={isNarrowScreen ? 40 : 56} />
                {/* On a narrow screen the amount is below the name. */}
                <Stack fill row={!isNarrowScreen} align={isNarrowScreen ? undefined : 'center'} gap="s2">
                  <Stack row fill={!isNarrowScreen}>
                    <TransactionWords of={first} />
                  </Stack>
                  <TransactionAmount of={first} />
                </Stack>
              </Stack>
            )}
      </Stack>
      <Total info={info} background="red80" color="red30" />
    </Stack>
  );
}
