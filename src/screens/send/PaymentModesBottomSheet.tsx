import { type RefObject, useEffect, useRef, useState } from 'react';
import { Keyboard, ScrollView, TextInput, type View } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { pictureAddress } from '../../components/image/pictureAddress';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { isLowScreen } from '../../components/ui/screenSize';
import { AccessingBrellaBottomSheet } from '../../domains/advance/AccessingBrellaBottomSheet';
import { owedOf } from '../../domains/advance/owedOf';
import { LimitMessage } from '../../domains/payments/LimitMessage';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { useDisableBack } from '../../hooks/useDisableBack';
import { useOpened } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { readFunds } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { fromCents, inDollars, toCents } from '../../utils/money';
import { PaymentModes, PaymentTotal } from './PaymentModes';
import { advanceRule, type Funds, fundsOf, LEAST, partsOf, proposeSplit, type Split } from './split';
import { useSending } from './useSending';

interface PaymentModesBottomSheetProps {
  /** As it is typed on the page. */
  amount: string;
  routeParams: SendMoneyParams;
  /** The sheet stays mounted beneath the page that shows that it waits: it holds the payment. */
  isLoading?: (isOn: boolean) => void;
  amountLimitExceeded?: () => void;
  /** Takes the total over into the page. */
  onChangeAmountValue: (amount: string) => void;
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}

/**
 * Proposed anew whenever the amount or a balance changes, until the person splits it in another way. That holds while
 * they look at it, and after that for as long as the balances do: money that came by card meanwhile isn't paid again.
 */
function useSplit(amount: string, isOpen: boolean) {
  const funds = fundsOf(useObserved(readFunds));
  const asked = toCents(amount);
  const [own, setOwn] = useState<Split & { of: Funds }>();
  const isOfToday = own?.of.wallet === funds.wallet && own.of.advance === funds.advance;
  const isOwn = !!own && partsOf(own).total === asked && (isOpen || isOfToday);
  useEffect(() => {
    if (own && !isOwn) setOwn(undefined);
  }, [own, isOwn]);
  const split = isOwn ? own : proposeSplit(asked, funds);
  const parts = partsOf(split);
  const keep = (next: Split) => setOwn({ ...next, of: funds });
  return { funds, split, parts, rule: advanceRule(parts, asked, funds), keep };
}

/** Of a row, above its field. */
const ROW_TOP = 40;

/** A keyboard leaves room for two or three rows: the one that is typed in comes first, with those below it. */
function useTypedInView() {
  const body = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  useEffect(() => {
    const keys = Keyboard.addListener('keyboardDidShow', () => {
      if (!content.current) return;
      const field = TextInput.State.currentlyFocusedInput();
      field?.measureLayout(content.current, (_x, y) => body.current?.scrollTo({ y: y - ROW_TOP }));
    });
    return () => keys.remove();
  }, []);
  return { body, content };
}

/** Where the money of a payment comes from, and from which it is sent. */
export function PaymentModesBottomSheet({
  amount,
  onChangeAmountValue,
  bottomSheetModalRef: sheet,
  ...page
}: PaymentModesBottomSheetProps) {
  const { t } = useServices();
  const [isOpen, setIsOpen] = useState(false);
  const { funds, split, parts, rule, keep } = useSplit(amount, isOpen);
  const sending = useSending({ ...page, sheet, parts, onChangeAmountValue });
  const { body, content } = useTypedInView();
  useOpened('(KA) Send & Receive Opened Payment Method Screen');
  useDisableBack();
  // It was about another amount.
  useEffect(sending.forgetMessage, [amount]);

  function change(next: Split) {
    sending.forgetMessage();
    keep(next);
    onChangeAmountValue(fromCents(partsOf(next).total));
  }
  const { ready } = sending;
  const problem = parts.total < LEAST ? t.do('error.validation.withdrawalAmount') : sending.notice;
  /** Of the screen: what is wrong must not hide the total. */
  const height = (rule.isShown ? 70 : 60) + (problem || sending.message ? 14 : 0);

  return (
    <>
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[isLowScreen ? '92%' : `${height}%`]}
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
              <PaymentTotal total={parts.total} />
            </Stack>
          </Stack>
        </ScrollView>
        <StickyFooter>
          <LimitMessage message={sending.message} />
          <ErrorMessage message={problem} />
          <CustomButton
            label="Confirm & Pay"
            disabled={rule.isOver || parts.total < LEAST}
            loading={sending.isMoving}
            onPress={sending.confirm}
          />
        </StickyFooter>
      </CustomBottomSheet>

      <CustomBottomSheet
        bottomSheetModalRef={sending.explainer}
        snapPoints={['85%']}
        label="Important information while sending money"
        noPadding
      >
        <AccessingBrellaBottomSheet
          type="send"
          amount={owedOf(sending.advance)}
          onButtonPress={() => sending.pay()}
        />
      </CustomBottomSheet>

      <MessageSheet
        bottomSheetModalRef={sending.declined}
        snapPoints={[ready ? 490 : 460]}
        enablePanDownToClose={false}
        enableContentPanningGesture={false}
        enableHandlePanningGesture={false}
        imageUrl={pictureAddress('kivo-app/images/card-declined.png')}
        title="Card declined"
        description="Your card has been declined. Funds deducted, if any, have been refunded to your account. Please try again with another card. "
        buttonLabel="Try with another card"
        onButtonPress={sending.tryAnotherCard}
        linkLabel={ready ? `Send ${inDollars(ready / 100)}  instead` : undefined}
        onLinkPress={sending.sendTheRest}
      />
    </>
  );
}
