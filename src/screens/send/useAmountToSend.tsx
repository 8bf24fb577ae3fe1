import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { SendMoneyBottomSheet } from '../../domains/payments/SendMoneyBottomSheet';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { services } from '../../services/services';
import { toCents } from '../../utils/money';
import { PaymentModesBottomSheet } from './PaymentModesBottomSheet';
import { LEAST, MOST } from './split';

/** The amount of a payment, with the sheets in which it is split and sent. */
export function useAmountToSend(routeParams: SendMoneyParams) {
  const [amount, setAmount] = useState('');
  const [isBusy, setIsBusy] = useState(false);
  const { notice, isMoving } = useMoneyMovement();
  const modes = useRef<SheetHandle>(null);
  const limit = useRef<SheetHandle>(null);
  const isTooLow = !!amount && toCents(amount) < LEAST;

  function showLimit() {
    modes.current?.close();
    limit.current?.present();
  }
  function goOn() {
    Keyboard.dismiss();
    if (toCents(amount) > MOST) showLimit();
    else modes.current?.present();
  }

  return {
    ...{ amount, setAmount, goOn, notice, isMoving },
    /** The payment is being checked or sent: the page shows nothing else. */
    isBusy,
    problem: isTooLow ? services.t.do('error.validation.withdrawalAmount') : undefined,
    sheets: (
      <>
        {!!amount && (
          <PaymentModesBottomSheet
            amount={amount}
            routeParams={routeParams}
            isLoading={setIsBusy}
            amountLimitExceeded={showLimit}
            onChangeAmountValue={setAmount}
            bottomSheetModalRef={modes}
          />
        )}
        <SendMoneyBottomSheet bottomSheetModalRef={limit} type="amount-limit" />
      </>
    ),
  };
}
