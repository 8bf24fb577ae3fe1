import { useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CustomBottomSheet } from '../../components/sheet/CustomBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { GiftCardDetailDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { decimalPad } from '../../components/ui/decimalPad';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Picker } from '../../components/ui/Picker';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { AccessingBrellaBottomSheet } from '../../domains/advance/AccessingBrellaBottomSheet';
import { debtAfterSpending } from '../../domains/advance/advanceDebt';
import { MoneyNoticeFooter } from '../../domains/wallet/MoneyNoticeFooter';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useParams } from '../../hooks/useParams';
import type { Reward, RewardDetail } from '../../operations/rewardResponses';
import { getRewardById } from '../../operations/rewards';
import { clicked, selected } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { inDollars, isAmountText } from '../../utils/money';
import { CardFront } from './CardFront';
import { LabelledHtml } from './LabelledHtml';
import { usePurchase } from './usePurchase';

declare module '../../constants/routes' {
  interface ScreenParams {
    BuyGiftCard: { data: Reward };
  }
}

const CHOSEN = '(KA) Selected gift card amount on gift card details screen';

interface AmountProps {
  sku: NonNullable<RewardDetail['sku']>;
  purchase: ReturnType<typeof usePurchase>;
  onTyping: (isTyping: boolean) => void;
}

/** With a single `sku` the user types an amount in its range. With several they choose one. */
function Amount({ sku, purchase, onTyping }: AmountProps) {
  const { amount, enter, error, isBusy } = purchase;
  if (sku.length === 1)
    return (
      <TextField
        aria-label="Amount in dollars"
        left={<Text preset="text70">$</Text>}
        placeholder="50"
        maxLength={6}
        value={amount}
        {...decimalPad((text) => enter(isAmountText(text) ? text : amount))}
        onFocus={() => {
          clicked(CHOSEN, { amount });
          onTyping(true);
        }}
        onBlur={() => onTyping(false)}
        errorMessage={error}
        disabled={isBusy}
      />
    );
  const options = [
    { value: 0, label: 'Select' },
    ...sku.map(({ min = 0 }) => ({ value: min, label: inDollars(min) })),
  ];
  return (
    <Picker
      placeholder="Choose Amount"
      options={options}
      value={Number(amount) || undefined}
      onChange={(value) => {
        selected(CHOSEN, { amount: value });
        enter(value ? String(value) : '');
      }}
      disabled={isBusy}
    />
  );
}

/** Scrolls to the amount when the keyboard opens or an error appears, so that both stay visible. */
function useAmountInView(error: string) {
  const page = useRef<ScrollView>(null);
  const amount = useRef({ top: 0, isTyped: false }).current;
  const show = () => page.current?.scrollTo({ y: amount.top, animated: true });
  useEffect(() => {
    if (error) show();
  }, [error]);
  return {
    page,
    // The keyboard makes the page smaller, which changes its layout.
    onPageLayout: () => amount.isTyped && show(),
    onAmountLayout: (top: number) => {
      amount.top = top;
    },
    onTyping: (isTyped: boolean) => {
      amount.isTyped = isTyped;
    },
  };
}

/** Pays from the balance. If that isn't enough, the rest comes from the cash advance, which is explained first. */
export function BuyGiftCard() {
  const { data: card } = useParams<'BuyGiftCard'>();
  const { data, isLoading, reload } = useGraphQL(getRewardById, { variables: { input: { id: card?.id } } });
  const details = data?.getRewardById ?? undefined;
  useEffect(() => {
    const [action, label] = [
      '(KA) Opened Gift card details screen',
      '(KA) Opened Gift Card details screen',
    ] as const;
    PushEvent({ category: 'opened', action, label, additionalData: { merchantName: details?.name } });
  }, []);
  const purchase = usePurchase(card?.id, details);
  const sku = details?.sku ?? [];
  const view = useAmountInView(purchase.error);

  return (
    <LayoutWrapper title={card?.name || 'Gift card'} withSafeView withKeyboardAvoidingView>
      {details ? (
        <>
          <ScrollView
            ref={view.page}
            onLayout={view.onPageLayout}
            style={{ flex: 1 }}
            tabIndex={0}
            keyboardShouldPersistTaps="handled"
            showsVerticalScrollIndicator={false}
          >
            <Container>
              <CardFront source={card?.images?.[0]?.src} name={card?.name} />
              <Stack pt="s6" onLayout={({ nativeEvent }) => view.onAmountLayout(nativeEvent.layout.y)}>
                <Text role="heading" preset="heading" mb="s3">
                  {sku.length === 1 ? 'Enter Amount' : 'Select Amount'}
                </Text>
                <Amount sku={sku} purchase={purchase} onTyping={view.onTyping} />
              </Stack>
              <LabelledHtml label="Name:" html={details.name} />
              <LabelledHtml label="Expiry:" html="NA" />
              <LabelledHtml label="Disclosure:" html={details.disclosure} isBelow />
            </Container>
          </ScrollView>
          <StickyFooter noBorder>
            <ErrorMessage message={purchase.notice} />
            <CustomButton
              label="Continue"
              disabled={!purchase.canContinue}
              loading={purchase.isBusy}
              onPress={purchase.continueHandler}
            />
          </StickyFooter>
        </>
      ) : isLoading ? (
        <GiftCardDetailDimmer />
      ) : (
        <LoadFailed message="This gift card didn’t load." onRetry={reload} />
      )}
      {!details && <MoneyNoticeFooter notice={purchase.notice} />}
      <CustomBottomSheet
        bottomSheetModalRef={purchase.explainer}
        snapPoints={[atLeast(620, '90%')]}
        label="Important information about accessing Brella"
        noPadding
      >
        <AccessingBrellaBottomSheet
          type="withdraw"
          amount={debtAfterSpending(purchase.amount)}
          isButtonLoading={purchase.isBusy}
          onButtonPress={purchase.preAgreeAndContinueHandler}
        />
      </CustomBottomSheet>
    </LayoutWrapper>
  );
}
