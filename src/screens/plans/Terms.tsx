import { useEffect, useRef, useState } from 'react';
import { HTMLRender } from '../../components/html/HTMLRender';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { LoadFailed } from '../../components/status/LoadFailed';
import { useResult } from '../../components/toast/useResult';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Text } from '../../components/ui/Text';
import { Checkbox } from '../../components/ui/Tick';
import { LoanStatus, ProcessFlow, type SubscriptionType } from '../../constants/enums';
import { BankAccountItem } from '../../domains/banks/BankAccountItem';
import { nameOfAccount } from '../../domains/banks/names';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { planId } from '../../domains/plans/planOf';
import { useChangePlan } from '../../domains/plans/useChangePlan';
import { usePriceCheck } from '../../domains/plans/usePriceCheck';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { getPrimaryBankAccount } from '../../operations/banks';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened, report } from '../../telemetry/events';
import { getFlowNameForMixpanel } from '../../telemetry/PushEvent';
import { inDollars } from '../../utils/money';
import { InsufficientBalance } from './InsufficientBalance';
import { AUTHORIZATION, termsText } from './termsText';
import { useSubscription } from './useSubscription';

interface TermsParams {
  /** The user has a plan and changes to a higher one. */
  isUpgradeToHigherPlan: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    Terms: TermsParams;
  }
}

const NOT_ORDERED = 'Your bank balance is below the fee of this plan, so nothing was ordered.';
const CONSENT = 'I have read, understood, and agree to all the terms and conditions listed here.';
const readSelected = () => stores.session.selectedSubscription;
const flowName = () => ({ flowName: getFlowNameForMixpanel(stores.global.flow) });

export default function Terms() {
  const { nav } = useServices();
  const { isUpgradeToHigherPlan } = useParams<'Terms'>();
  const user = useUserData();
  const selected = useObserved(readSelected);
  const plan = selected?.plan ?? (planId(user.data?.subscriptionPlan) as SubscriptionType | undefined);
  const fees = selected?.fees ?? user.data?.subscriptionFees;
  const bank = useGraphQL(getPrimaryBankAccount);
  const account = bank.data?.getPrimaryBankAccount;
  const available = account?.balances?.available;
  const card = usePrimaryDebitCard();
  const { paymentMethodId, brand } = card.primaryDebitCardDetails ?? {};
  const [isAgreed, setIsAgreed] = useState(false);
  // Home resets the flow. A trial that was ordered right before the user went there would no longer be free.
  const [purpose] = useState(() => ({ flow: stores.global.flow, feature: stores.global.feature }));
  const { subscribe, isMoving, notice, problem, dismissProblem } = useSubscription({
    plan,
    paymentMethodId,
    ...purpose,
  });
  const { changePlan } = useChangePlan();
  const checkPrice = usePriceCheck();
  const showResult = useResult();
  const { later } = useLater();
  const lowBalanceSheet = useRef<SheetHandle>(null);
  const failureSheet = useRef<SheetHandle>(null);

  useEffect(() => {
    const action = '(KA) Opened Terms Screen';
    opened(action, flowName(), { iterable: true });
  }, []);
  // The user has agreed to the old price only.
  useEffect(() => setIsAgreed(false), [fees]);
  useEffect(() => {
    if (!problem) return;
    failureSheet.current?.present();
    // If the card was replaced on another phone, the subscription is refused until this screen has the new one.
    void card.reload();
  }, [problem]);
  // Many flows end here after a card was added. In some of them the user hasn't chosen a plan yet.
  const isWithoutPlan = !user.isLoading && !isUpgradeToHigherPlan && (!plan || !fees);
  useEffect(() => {
    if (isWithoutPlan) later(() => nav.replace('PostAuth', { screen: 'ChoosePlan' }));
  }, [isWithoutPlan]);

  function goAhead() {
    clicked('(KA) Clicked Continue on Terms Screen', flowName());
    return subscribe();
  }

  const change = () =>
    changePlan({ subscriptionPlan: selected?.plan, availBrella: true }, 'You can access Brella now');

  function subscribeIfFunded() {
    // The fee of a free plan is a word, not a number.
    const isBalanceTooLow = typeof available === 'number' && (Number(fees) || 0) > available;
    if (!isBalanceTooLow) return goAhead();
    function ask() {
      report('opened', '(KA) Opened Error Insufficient Balance Screen post Terms Screen');
      lowBalanceSheet.current?.present();
    }
    // The user may have left this screen while the price was checked.
    showResult(ask, { type: 'error', message: NOT_ORDERED });
  }

  function accept() {
    // A user who has a plan and only wants the cash advance must not subscribe a second time.
    const isForAdvance = purpose.flow === ProcessFlow.BRELLA_WITH_ULS_3 && !!user.data?.subscriptionPlan;
    const isChange = isUpgradeToHigherPlan || isForAdvance;
    // Without a selected plan, the plan and the price come from the user's record, which can be old.
    const shown = plan && fees ? { plan, fees } : null;
    return checkPrice(isChange ? change : subscribeIfFunded, { shown, isChange });
  }

  if (user.isLoading || isWithoutPlan)
    return <FeedbackState pageTitle=" " hideBack lottieName="PutItTogether" lottieLoop imageSize={square} />;

  const isWaitlisted = user.data?.userLoanStatus === LoanStatus.WAITLISTED;
  const bankText = account ? nameOfAccount(account) : undefined;
  return (
    <>
      <FormPage
        title="Terms"
        footer={
          <>
            <ErrorMessage message={notice} />
            <Checkbox
              label={CONSENT}
              checked={isAgreed}
              onChange={(checked) => {
                clicked('(KA) Checked T&C Agreement Screen', flowName());
                setIsAgreed(checked);
              }}
            >
              <Text preset="small medium" shrink>
                {CONSENT}
              </Text>
            </Checkbox>
          </>
        }
        buttonLabel={`I accept and subscribe (${inDollars(fees)}/mo)`}
        disabled={!isAgreed}
        isLoading={isMoving || bank.isLoading || card.loading}
        onSubmit={accept}
      >
        <HTMLRender html={termsText({ plan, fees, isWaitlisted })} />
        <BankAccountItem
          isLoading={bank.isLoading}
          bankDisplayText={bankText}
          bankAccountType={`${account?.accountSubType ?? 'bank'} account`}
          imageId={account?.imageId}
        />
        <BankAccountItem
          isLoading={card.loading}
          isDisplayingCard
          bankDisplayText={card.primaryDebitCardInfoDisplay}
          bankAccountType={card.primaryDebitCardType}
          cardType={brand}
        />
        {((bank.hasFailed && !account) || (card.hasFailed && !card.primaryDebitCardDetails)) && (
          <LoadFailed compact onRetry={() => Promise.all([bank.reload(), card.reload()])} />
        )}
        <Text preset="small" color="secondary" mt="s4" mb="s6">
          {AUTHORIZATION}
        </Text>
      </FormPage>
      <InsufficientBalance
        bottomSheetModalRef={lowBalanceSheet}
        {...{ available, bankText, imageId: account?.imageId }}
        onContinue={goAhead}
      />
      <MessageSheet
        bottomSheetModalRef={failureSheet}
        snapPoints={[atLeast(400, '50%')]}
        positionCallback={(index) => index < 0 && dismissProblem()}
        imageUrl={pictureAddress('kivo-app/images/card-declined.png')}
        imageSize={{ width: 155, height: 101 }}
        title="Woops!!"
        description={problem}
        buttonLabel="Okay"
        onButtonPress={() => failureSheet.current?.dismiss()}
      />
    </>
  );
}
