import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { faces } from '../../constants/tokens';
import { formatAmount, numberWithCommas } from '../../utils/money';

interface GoldProps {
  text: string;
  size: number;
  /** How far the gold text is shifted from its shadow, in points. */
  shift: number;
}

const Gold = ({ text, size, shift }: GoldProps) => {
  const style = { fontSize: size, lineHeight: size * 1.1, fontFamily: faces.displaySemibold };
  return (
    <Stack>
      <Text color="#2C1192" style={style}>
        {text}
      </Text>
      <Stack pin="all" aria-hidden style={{ left: -shift, right: shift }}>
        <Text color="#FFC043" style={style}>
          {text}
        </Text>
      </Stack>
    </Stack>
  );
};

interface UnlockedAmountProps {
  amount: number;
  dollarSize: number;
  size: number;
}

export const UnlockedAmount = ({ amount, dollarSize, size }: UnlockedAmountProps) => (
  <Stack row center>
    <Gold text="$" size={dollarSize} shift={4} />
    <Gold text={numberWithCommas(formatAmount(amount))} size={size} shift={10} />
  </Stack>
);
