import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { BALANCE_NOT_LOADED } from '../../constants/messages';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { SendMoneyBottomSheet } from '../../domains/payments/SendMoneyBottomSheet';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { toCents } from '../../utils/money';
import { PaymentModesBottomSheet } from './PaymentModesBottomSheet';
import { MAX_PAYMENT, MIN_PAYMENT } from './split';

/** The amount of a payment, with the sheets that split and send it. */
export function useAmountToSend(routeParams: SendMoneyParams) {
  const { t } = useServices();
  const [amount, setAmount] = useState(String(routeParams.amount?.totalAmountToBeSent ?? ''));
  const [isBusy, setIsBusy] = useState(false);
  const { notice, isMoving } = useMoneyMovement();
  const { reload } = usePendingDues();
  const modesSheet = useRef<SheetHandle>(null);
  const limitSheet = useRef<SheetHandle>(null);
  const isTooLow = !!amount && toCents(amount) < MIN_PAYMENT;

  function showLimit() {
    modesSheet.current?.dismiss();
    limitSheet.current?.present();
  }
  async function openPaymentModes() {
    Keyboard.dismiss();
    if (toCents(amount) > MAX_PAYMENT) return showLimit();
    // An unknown balance must not count as 0: the whole amount would be charged to a card.
    if (!stores.user.fundsSummary && !(await reload()))
      return showToast({ type: 'error', message: BALANCE_NOT_LOADED });
    modesSheet.current?.present();
  }

  return {
    amount,
    setAmount,
    openPaymentModes,
    notice,
    isMoving,
    /** The payment is being checked or sent, so the screen shows nothing else. */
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
            bottomSheetModalRef={modesSheet}
          />
        )}
        <SendMoneyBottomSheet bottomSheetModalRef={limitSheet} type="amount-limit" />
      </>
    ),
  };
}
