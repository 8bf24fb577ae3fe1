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
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Text } from '../../components/ui/Text';
import { Checkbox } from '../../components/ui/Tick';
import { LoanStatus, ProcessFlow, type SubscriptionType } from '../../constants/enums';
import { BankAccountItem } from '../../domains/banks/BankAccountItem';
import { nameOfAccount } from '../../domains/banks/names';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { useChangePlan } from '../../domains/plans/useChangePlan';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { getPrimaryBankAccount } from '../../operations/shared';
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
  /** Changes the plan that the person has. */
  isUpgradeToHigherPlan: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    Terms: TermsParams;
  }
}

const CONSENT = 'I have read, understood, and agree to all the terms and conditions listed here.';
const readSelected = () => stores.session.selectedSubscription;
const flowName = () => ({ flowName: getFlowNameForMixpanel(stores.global.flow) });

/** The last page before a plan is paid: what is agreed to, and from where the money comes. */
export default function Terms() {
  const { nav } = useServices();
  const { isUpgradeToHigherPlan } = useParams<'Terms'>();
  const user = useUserData();
  const selected = useObserved(readSelected);
  const plan = selected?.plan ?? (user.data?.subscriptionPlan as SubscriptionType | undefined);
  const fees = selected?.fees ?? user.data?.subscriptionFees;
  const bank = useGraphQL(getPrimaryBankAccount);
  const account = bank.data?.getPrimaryBankAccount;
  const available = account?.balances?.available;
  const card = usePrimaryDebitCard();
  const { paymentMethodId, brand } = card.primaryDebitCardDetails ?? {};
  const [isAgreed, setIsAgreed] = useState(false);
  const { subscribe, isMoving, notice, problem, dismissProblem } = useSubscription({ plan, paymentMethodId });
  const { changePlan } = useChangePlan();
  const { later } = useLater();
  const tooLittle = useRef<SheetHandle>(null);
  const failure = useRef<SheetHandle>(null);

  useEffect(() => {
    const action = '(KA) Opened Terms Screen';
    opened(action, flowName(), { iterable: true });
  }, []);
  useEffect(() => {
    if (problem) failure.current?.present();
  }, [problem]);
  // Adding a card ends here in many flows, not all of which have chosen a plan.
  const isWithoutPlan = !user.isLoading && !isUpgradeToHigherPlan && (!plan || !fees);
  useEffect(() => {
    if (isWithoutPlan) later(() => nav.replace('PostAuth', { screen: 'ChoosePlan' }));
  }, [isWithoutPlan]);

  function goAhead() {
    clicked('(KA) Clicked Continue on Terms Screen', flowName());
    return subscribe();
  }

  function accept() {
    // Whoever pays already and comes for the cash advance needs no second subscription.
    const isForAdvance = stores.global.flow === ProcessFlow.BRELLA_WITH_ULS_3 && user.data?.subscriptionPlan;
    if (isUpgradeToHigherPlan || isForAdvance)
      return changePlan({ subscriptionPlan: selected?.plan, availBrella: true }, 'You can access Brella now');
    // A free plan's fee is a word.
    const isTooLittle = typeof available === 'number' && (Number(fees) || 0) > available;
    if (!isTooLittle) return goAhead();
    report('opened', '(KA) Opened Error Insufficient Balance Screen post Terms Screen');
    tooLittle.current?.present();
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
        bottomSheetModalRef={tooLittle}
        {...{ available, bankText, imageId: account?.imageId }}
        onContinue={goAhead}
      />
      <MessageSheet
        bottomSheetModalRef={failure}
        snapPoints={[atLeast(400, '50%')]}
        positionCallback={(index) => index < 0 && dismissProblem()}
        imageUrl={pictureAddress('kivo-app/images/card-declined.png')}
        imageSize={{ width: 155, height: 101 }}
        title="Woops!!"
        description={problem}
        buttonLabel="Okay"
        onButtonPress={() => failure.current?.dismiss()}
      />
    </>
  );
}
