import { memo, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { BudgetTransaction } from '../../operations/budgetResponses';
import { useNativeDriver } from '../../platform/motion';
import { screenWidth } from '../../platform/screen';
import { getTransactionLogo } from '../../utils/logos';
import { inDollars } from '../../utils/money';

const ROW_HEIGHT = 104;
const FRAME_HEIGHT = 300;
const PAUSE_MS = 2000;
const MOVE_MS = 500;
/** The rows that fit in the frame, and the next one. */
const RENDERED_ROWS = Math.ceil(FRAME_HEIGHT / ROW_HEIGHT) + 1;

const TransactionCard = memo(function TransactionCard({ transaction }: { transaction: BudgetTransaction }) {
  const { merchantName, name, sourceCategories, amount } = transaction;
  const category = transaction.secondaryCategoryLogoId || transaction.primaryCategoryLogoId;
  return (
    <Stack
      row
      align="center"
      gap="s4"
      height={ROW_HEIGHT - 16}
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

/** Scrolls through the transactions in an endless loop. Only the visible rows are rendered, so long lists stay fast. */
export function ScrollingTransactions({ transactions }: { transactions: readonly BudgetTransaction[] }) {
  const [entries] = useState(transactions);
  const [position, setPosition] = useState(0);
  const offset = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const timer = setInterval(() => setPosition((now) => now + 1), PAUSE_MS);
    return () => clearInterval(timer);
  }, []);
  useEffect(() => {
    const easing = Easing.inOut(Easing.cubic);
    Animated.timing(offset, {
      toValue: -position * ROW_HEIGHT,
      duration: MOVE_MS,
      easing,
      useNativeDriver,
    }).start();
    return () => offset.stopAnimation();
  }, [position]);

  const first = Math.max(0, position - 1);
  return (
    <Stack width={screenWidth} height={FRAME_HEIGHT} style={{ overflow: 'hidden', pointerEvents: 'none' }}>
      <Animated.View style={{ transform: [{ translateY: offset }] }}>
        {Array.from({ length: RENDERED_ROWS + 1 }, (_, index) => first + index).map((row) => (
          <Stack key={row} pin="top" style={{ top: row * ROW_HEIGHT }}>
            <TransactionCard transaction={entries[row % entries.length]!} />
          </Stack>
        ))}
      </Animated.View>
    </Stack>
  );
}
