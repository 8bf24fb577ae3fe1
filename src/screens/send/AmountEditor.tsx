import { type ReactNode, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { Minus, Plus } from '../../components/icons/svgImages';
import { decimalPad } from '../../components/ui/decimalPad';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { colors, faces } from '../../constants/tokens';
import { clicked, entered } from '../../telemetry/events';
import { fromCents, isAmountText, toCents } from '../../utils/money';

const DOLLAR = 100;

/** Room for the longest amount: a field of a browser would keep one width, whatever it holds. */
const LONGEST = 6;
const widthOf = (text: string, fontSize: number) =>
  Math.max(50, Math.ceil(text.length * fontSize * 0.62) + 4);

/** The line below shows where the cursor is. */
const noRing = { outlineWidth: 0 };

interface AmountEditorProps {
  /** What the amount is, for those who don't see its row. */
  label: string;
  /** As it is typed. */
  amount?: string;
  onChangeValue: (amount: string) => void;
  /** Cents. */
  lowerLimit?: number;
  upperLimit: number;
  decrementAmountDisabled?: boolean;
  /** Of the round buttons. */
  size?: number;
  eventName: string;
}

interface StepProps {
  label: string;
  size: number;
  disabled: boolean;
  onPress: () => void;
  children: ReactNode;
}

const Step = ({ size, children, ...props }: StepProps) => (
  <Press {...props} size={size} center radius="br100" border="#D1D5DB">
    {children}
  </Press>
);

/** An amount between its limits: typed, or changed by a dollar at a time. */
export function AmountEditor({
  label,
  amount = '0',
  onChangeValue,
  lowerLimit = 0,
  upperLimit,
  decrementAmountDisabled = false,
  size = 24,
  eventName,
}: AmountEditorProps) {
  const [isActive, setIsActive] = useState(false);
  const cents = toCents(amount);
  // On narrow phones a long amount would leave no room for what it is taken from.
  const fontSize = amount.length > 4 ? 20 : 24;
  const limited = (value: number) => Math.max(lowerLimit, Math.min(upperLimit, value));
  const isLowest = decrementAmountDisabled || cents <= lowerLimit;
  const isHighest = cents >= upperLimit;

  function step(verb: 'Increased' | 'Decreased', by: number) {
    clicked(`(KA) Send & Receive ${verb} ${eventName} Amount in Payment Method Screen `);
    onChangeValue(fromCents(limited(cents + by)));
  }
  function type(text: string) {
    if (!isAmountText(text)) return;
    // Typed behind the zero that stood there.
    const plain = text.replace(/^0+(?=\d)/, '') || '0';
    const typed = toCents(plain);
    onChangeValue(limited(typed) === typed ? plain : fromCents(limited(typed)));
  }

  return (
    <Stack row align="center" gap="s2" ml="s2">
      <Step
        label={`Less: ${label}`}
        size={size}
        disabled={isLowest}
        onPress={() => step('Decreased', -DOLLAR)}
      >
        <Minus color={isLowest ? '#E5E7EB' : 'black'} size={size / 2} />
      </Step>
      <Stack row align="center" style={[styles.line, isActive && { borderBottomColor: colors.primary }]}>
        <Text preset="headingLarge">$</Text>
        <TextInput
          aria-label={label}
          allowFontScaling={false}
          value={amount}
          {...decimalPad(type)}
          onFocus={() => setIsActive(true)}
          onBlur={() => {
            setIsActive(false);
            entered(`(KA) Send & Receive Entered Amount in ${eventName} in Payment Method Screen`);
          }}
          selectTextOnFocus
          placeholder="0"
          placeholderTextColor="#b8b8bb"
          maxLength={LONGEST}
          style={[styles.field, { fontSize, width: widthOf(amount, fontSize) }, noRing]}
        />
      </Stack>
      <Step
        label={`More: ${label}`}
        size={size}
        disabled={isHighest}
        onPress={() => step('Increased', DOLLAR)}
      >
        <Plus color={isHighest ? '#E5E7EB' : 'black'} size={size / 2} />
      </Step>
    </Stack>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 1, borderBottomColor: '#D1D5DB' },
  field: {
    padding: 0,
    textAlign: 'center',
    color: colors.primary,
    fontFamily: faces.displaySemibold,
  },
});
