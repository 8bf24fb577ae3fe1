import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { BudgetTransaction } from '../../operations/budgetAnswers';
import { useNativeDriver } from '../../platform/motion';
import { screenWidth } from '../../platform/screen';
import { getTransactionLogo } from '../../utils/logos';
import { inDollars } from '../../utils/money';

const ROW = 104;
const FRAME = 300;
const STAYS_MS = 2000;
const MOVES_MS = 500;
/** The rows in the frame, and the next one. */
const DRAWN = Math.ceil(FRAME / ROW) + 1;

const TransactionCard = memo(function TransactionCard({ transaction }: { transaction: BudgetTransaction }) {
  const { merchantName, name, sourceCategories, amount } = transaction;
  const category = transaction.secondaryCategoryLogoId || transaction.primaryCategoryLogoId;
  return (
    <Stack
      row
      align="center"
      gap="s4"
      height={ROW - 16}
      mx="s4"
      px="s4"
      radius="br40"
      background="white"
      border="grey40"
    >
      <RenderIcon
        url={getTransactionLogo(transaction, false)}
        fallbackImageUrl={category && `icons/${category}`}
        size={56}
      />
      <Stack fill>
        <Text preset="h4" numberOfLines={1}>
          {merchantName || name}
        </Text>
        <Text preset="small" color="secondary" numberOfLines={1}>
          {sourceCategories?.[0]}
        </Text>
      </Stack>
      <Text preset="h4">{amount === undefined ? '--' : inDollars(Math.abs(amount))}</Text>
    </Stack>
  );
});

/** The transactions pass by, again and again. Only those in view are drawn, however many there are. */
export function ScrollingTransactions({ transactions }: { transactions: readonly BudgetTransaction[] }) {
  const [entries] = useState(transactions);
  const [position, setPosition] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const timer = setInterval(() => setPosition((now) => now + 1), STAYS_MS);
    return () => clearInterval(timer);
  }, []);
  useEffect(() => {
    const easing = Easing.inOut(Easing.cubic);
    Animated.timing(offset, {
      toValue: -position * ROW,
      duration: MOVES_MS,
      easing,
      useNativeDriver,
    }).start();
    return () => offset.stopAnimation();
  }, [position]);

  const first = Math.max(0, position - 1);
  return (
    <Stack width={screenWidth} height={FRAME} style={{ overflow: 'hidden', pointerEvents: 'none' }}>
      <Animated.View style={{ transform: [{ translateY: offset }] }}>
        {Array.from({ length: DRAWN + 1 }, (_, index) => first + index).map((place) => (
          <Stack key={place} pin="top" style={{ top: place * ROW }}>
            <TransactionCard transaction={entries[place % entries.length]!} />
          </Stack>
        ))}
      </Animated.View>
    </Stack>
  );
}
