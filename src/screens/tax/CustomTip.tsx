import type { RefObject } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { Press } from '../../components/ui/Press';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

const STEP = 5;
const MOST = 1000;

interface CustomTipProps {
  sheet: RefObject<SheetHandle | null>;
  amount: number;
  onChange: (amount: number) => void;
  onContinue: () => void;
}

const Round = (props: { sign: '-' | '+'; disabled: boolean; onPress: () => void }) => (
  <Press
    disabled={props.disabled}
    onPress={props.onPress}
    center
    size={48}
    radius="br100"
    border={props.disabled ? 'grey60' : 'primary'}
  >
    <Text preset="text40 medium" color={props.disabled ? 'grey40' : 'primary'}>
      {props.sign}
    </Text>
  </Press>
);

/** Accepts amounts that the slider doesn't have, including 0. */
export function CustomTip({ sheet, amount, onChange, onContinue }: CustomTipProps) {
  const room = useRoomBelow(16);
  return (
    <CustomBottomSheet
      bottomSheetModalRef={sheet}
      snapPoints={[atLeast(280, '40%')]}
      label="Enter custom amount"
    >
      <Stack fill justify="between" pb={room}>
        <Text preset="heading" role="heading" mt="s2">
          Enter custom amount
        </Text>
        <Stack row align="center" justify="between" px="s4">
          <Round sign="-" disabled={amount <= 0} onPress={() => amount > 0 && onChange(amount - STEP)} />
          <Text preset="semiLarge" aria-live="polite">
            ${amount}
          </Text>
          <Round
            sign="+"
            disabled={amount >= MOST}
            onPress={() => amount < MOST && onChange(amount + STEP)}
          />
        </Stack>
        <CustomButton
          label="Continue"
          onPress={() => {
            sheet.current?.dismiss();
            onContinue();
          }}
        />
      </Stack>
    </CustomBottomSheet>
  );
}
