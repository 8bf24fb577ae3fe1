import { type RefObject, useEffect, useRef, useState } from 'react';
import { ScrollView, TextInput, type View } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { pictureAddress } from '../../components/image/pictureAddress';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { AccessingBrellaBottomSheet } from '../../domains/advance/AccessingBrellaBottomSheet';
import { debtOf } from '../../domains/advance/advanceDebt';
import { LimitMessage } from '../../domains/payments/LimitMessage';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { useDisableBack } from '../../hooks/useDisableBack';
import { useKeyboard } from '../../hooks/useKeyboard';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { fromCents, inDollars, toCents } from '../../utils/money';
import { PaymentModes, PaymentTotal } from './PaymentModes';
import {
  advanceRule,
  areSameFunds,
  type Funds,
  fundsOf,
  MIN_PAYMENT,
  partsOf,
  proposeSplit,
  type Split,
} from './split';
import { useSending } from './useSending';

interface PaymentModesBottomSheetProps {
  /** The text as it was typed on the screen. */
  amount: string;
  routeParams: SendMoneyParams;
  /**
   * Tells the screen to show that a payment is running. The sheet stays mounted, because it holds the payment's state.
   */
  isLoading?: (isOn: boolean) => void;
  amountLimitExceeded?: () => void;
  /** Copies the sheet's total to the screen. */
  onChangeAmountValue: (amount: string) => void;
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}

/**
 * Proposes a split whenever the amount or a balance changes, until the user makes their own. That one stays while the
 * sheet is open, and afterwards only as long as the balances are the same: money that a card payment has added since
 * must not be charged again.
 */
function useSplit(amount: string, isOpen: boolean) {
  const funds = fundsOf(useObserved(readFunds));
  const cents = toCents(amount);
  const [userSplit, setUserSplit] = useState<Split & { funds: Funds }>();
  const isUserSplit =
    !!userSplit && partsOf(userSplit).total === cents && (isOpen || areSameFunds(userSplit.funds, funds));
  useEffect(() => {
    if (userSplit && !isUserSplit) setUserSplit(undefined);
  }, [userSplit, isUserSplit]);
  const split = isUserSplit ? userSplit : proposeSplit(cents, funds);
  /** The balances that were shown when the split was made. */
  const splitFunds = isUserSplit ? userSplit.funds : funds;
  const parts = partsOf(split);
  const setSplit = (next: Split) => setUserSplit({ ...next, funds });
  return { funds, split, splitFunds, parts, rule: advanceRule(parts, cents, funds), setSplit };
}

/** The distance from a field to the top of its row. */
const ROW_TOP = 40;

/** An open keyboard leaves space for two or three rows. This scrolls the row that the user types in to the top. */
function useFocusedRowInView() {
  const body = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const isKeyboardShown = useKeyboard(() => {
    if (!content.current) return;
    const field = TextInput.State.currentlyFocusedInput();
    field?.measureLayout(content.current, (_x, y) => body.current?.scrollTo({ y: y - ROW_TOP }));
  });
  return { body, content, isKeyboardShown };
}

/** Splits a payment between several sources, and sends it. */
export function PaymentModesBottomSheet({
  amount,
  onChangeAmountValue,
  bottomSheetModalRef: sheet,
  ...page
}: PaymentModesBottomSheetProps) {
  const { t } = useServices();
  const [isOpen, setIsOpen] = useState(false);
  const { funds, split, splitFunds, parts, rule, setSplit } = useSplit(amount, isOpen);
  const sending = useSending({ ...page, sheet, parts, splitFunds, onChangeAmountValue });
  const { body, content, isKeyboardShown } = useFocusedRowInView();
  useOpened('(KA) Send & Receive Opened Payment Method Screen');
  useDisableBack();
  // The refusal was about the previous amount.
  useEffect(sending.clearRefusal, [amount]);

  function change(next: Split) {
    sending.clearRefusal();
    setSplit(next);
    onChangeAmountValue(fromCents(partsOf(next).total));
  }
  const { amountWithoutCard } = sending;
  const problem = parts.total < MIN_PAYMENT ? t.do('error.validation.withdrawalAmount') : sending.notice;
  /** Enough for all rows and the footer. */
  const height = 520 + (rule.isShown ? 80 : 0) + (problem || sending.refusal ? 84 : 0);
  const total = <PaymentTotal total={parts.total} />;

  return (
    <>
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[height]}
        label="Pay using"
        noPadding
        positionCallback={(index) => setIsOpen(index >= 0)}
      >
        <ScrollView ref={body} tabIndex={0} keyboardShouldPersistTaps="handled">
          <Stack ref={content}>
            <PageHeading
              title="Pay using"
              subTitle="Use a single option or split it across multiple options"
            />
            <Stack px="s4">
              <PaymentModes {...{ funds, split, parts, rule }} onChange={change} />
              {isKeyboardShown && total}
            </Stack>
          </Stack>
        </ScrollView>
        <StickyFooter>
          {/* Users have to see the total before they pay, also on low screens, where the rows scroll. While the keyboard
              is open, there is no room for it here. */}
          {!isKeyboardShown && total}
          <LimitMessage refusal={sending.refusal} />
          <ErrorMessage message={problem} />
          <CustomButton
            label="Confirm & Pay"
            disabled={rule.isOver || parts.total < MIN_PAYMENT}
            loading={sending.isMoving}
            onPress={sending.confirm}
          />
        </StickyFooter>
      </CustomBottomSheet>

      <CustomBottomSheet
        bottomSheetModalRef={sending.explainer}
        snapPoints={[atLeast(605, '85%')]}
        label="Important information while sending money"
        noPadding
      >
        <AccessingBrellaBottomSheet
          type="send"
          amount={debtOf(sending.advance)}
          onButtonPress={() => sending.pay()}
        />
      </CustomBottomSheet>

      <MessageSheet
        bottomSheetModalRef={sending.declined}
        snapPoints={[amountWithoutCard ? 490 : 460]}
        enablePanDownToClose={false}
        enableContentPanningGesture={false}
        enableHandlePanningGesture={false}
        imageUrl={pictureAddress('kivo-app/images/card-declined.png')}
        title="Card declined"
        description="Your card has been declined. Funds deducted, if any, have been refunded to your account. Please try again with another card. "
        buttonLabel="Try with another card"
        onButtonPress={sending.tryAnotherCard}
        linkLabel={amountWithoutCard ? `Send ${inDollars(amountWithoutCard / 100)}  instead` : undefined}
        onLinkPress={sending.sendTheRest}
      />
    </>
  );
}
