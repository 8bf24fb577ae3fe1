import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { showToast } from '../../components/toast/showToast';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { SendMoneyBottomSheet } from '../../domains/payments/SendMoneyBottomSheet';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { toCents } from '../../utils/money';
import { PaymentModesBottomSheet } from './PaymentModesBottomSheet';
import { LEAST, MOST } from './split';

/** The amount of a payment, with the sheets in which it is split and sent. */
export function useAmountToSend(routeParams: SendMoneyParams) {
  const { t } = useServices();
  const [amount, setAmount] = useState(String(routeParams.amount?.totalAmountToBeSent ?? ''));
  const [isBusy, setIsBusy] = useState(false);
  const { notice, isMoving } = useMoneyMovement();
  const { reload } = usePendingDues();
  const modes = useRef<SheetHandle>(null);
  const limit = useRef<SheetHandle>(null);
  const isTooLow = !!amount && toCents(amount) < LEAST;

  function showLimit() {
    modes.current?.dismiss();
    limit.current?.present();
  }
  async function goOn() {
    Keyboard.dismiss();
    if (toCents(amount) > MOST) return showLimit();
    // A balance that isn't known is no empty one: all of it would be charged to a card.
    if (!stores.user.fundsSummary && !(await reload()))
      return showToast({ type: 'error', message: 'We couldn’t load your balance. Please try again.' });
    modes.current?.present();
  }

  return {
    amount,
    setAmount,
    goOn,
    notice,
    isMoving,
    /** The payment is being checked or sent: the page shows nothing else. */
    isBusy,
    problem: isTooLow ? t.do('error.validation.withdrawalAmount') : undefined,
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
