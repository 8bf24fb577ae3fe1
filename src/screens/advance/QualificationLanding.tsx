import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { CustomButton } from '../../components/button/CustomButton';
import { TextButton } from '../../components/button/TextButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { showToast } from '../../components/toast/showToast';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import type { SubscriptionType } from '../../constants/enums';
import { NO_RESPONSE } from '../../constants/messages';
import { planId } from '../../domains/plans/planOf';
import { useChangePlan } from '../../domains/plans/useChangePlan';
import { useUserData } from '../../domains/user/useUserData';
import { refetchMoney } from '../../domains/wallet/moveMoney';
import { useInFront } from '../../hooks/useInFront';
import { useRefetchFirst } from '../../hooks/useRefetchFirst';
import { useNativeDriver } from '../../platform/motion';
import { screenHeight, screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { readUser } from '../../stores/readers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { RESPONSE_TIMEOUT_MS } from '../../utils/fetchWithin';
import { nextStep } from './qualified';
import { UnlockedAmount } from './UnlockedAmount';
import { useAccessFunds } from './useAccessFunds';

/** The height of the buttons, which is the same on every phone. */
const BUTTONS_HEIGHT = 100;
/** The animation is made for a screen of 390 by 844 points. Without scaling, the buttons would cover it on low ones. */
const scale = Math.min(screenWidth / 390, (screenHeight - BUTTONS_HEIGHT) / (844 - BUTTONS_HEIGHT));
const AMOUNT_AFTER_MS = 1000;

const readHasAdvance = () => stores.user.fundsSummary?.brellaEnabled;

const sizeOf = (amount: number) => (amount > 999 ? 100 : amount > 99 ? 120 : 160);

function BouncingAmount({ amount }: { amount: number }) {
  const shown = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const easing = Easing.out(Easing.elastic(1.2));
    Animated.timing(shown, { toValue: 1, delay: 500, duration: 1500, easing, useNativeDriver }).start();
    return () => shown.stopAnimation();
  }, [shown]);
  return (
    <Animated.View style={{ position: 'absolute', top: 20, width: '100%', transform: [{ scale: shown }] }}>
      <UnlockedAmount amount={amount} dollarSize={80 * scale} size={sizeOf(amount) * scale} />
    </Animated.View>
  );
}

/** Shows the unlocked amount. The button opens the withdrawal, or the plans if the user needs another one. */
export default function QualificationLanding() {
  const { nav } = useServices();
  const { data: user } = useUserData();
  const isInFront = useInFront();
  const [isReady, setIsReady] = useState(false);
  const { accessFunds, isOpening } = useAccessFunds();
  const { changePlan, isMoving, notice } = useChangePlan();
  const { refetchFirst, isRefetching } = useRefetchFirst();
  const { subscriptionPlan, unlockedLoanAmount } = user ?? {};
  const plan = planId(subscriptionPlan);
  const amount = unlockedLoanAmount ?? 0;
  const details = { amountUnlocked: unlockedLoanAmount, subscriptionPlan };
  const hasAdvance = useObserved(readHasAdvance);
  const { flow } = stores.global;
  const { label, step, event, isDetailed } = nextStep({ flow, plan, amount, hasAdvance });

  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), AMOUNT_AFTER_MS);
    return () => clearTimeout(timer);
  }, []);

  useEffect(() => {
    if (amount) opened('(KA) Opened amount unlocked screen', details, { iterable: true });
  }, [amount]);

  /**
   * Adds the advance to the user's plan. They may have changed the plan on the website since this screen was opened, and
   * sending the old one would subscribe them to it again. So nothing is sent until the current one has loaded.
   */
  async function switchOn() {
    const record = await refetchFirst(() => refetchMoney({ keepsSession: false }), RESPONSE_TIMEOUT_MS);
    if (record === 'left') return;
    if (record === 'known') return showToast({ type: 'error', message: NO_RESPONSE });
    const current = planId(readUser()?.subscriptionPlan);
    // Without a paid plan the button now leads to the plans.
    if (nextStep({ flow, plan: current, amount }).step !== 'switchOn') return;
    const input = { subscriptionPlan: current as SubscriptionType, availBrella: true } as const;
    return changePlan(input, 'You can now access Brella');
  }

  function openNext() {
    clicked(event, isDetailed ? details : undefined);
    if (step === 'access') return accessFunds();
    if (step === 'switchOn') return switchOn();
    nav.push('PostAuth', {
      screen: 'ChoosePlan',
      params: step === 'upgrade' ? { isUpgrade: true } : undefined,
    });
  }

  function learnMore() {
    clicked('(KA) Clicked learn more on amount unlocked screen', details);
    nav.push('PostAuth', { screen: 'Qualification' });
  }

  return (
    <LayoutWrapper title=" " withSafeView forceHeaderToFront background="#9283CA">
      <Stack pin="all" background="#9283CA" style={{ top: -46, overflow: 'hidden' }}>
        <Stack pin="bottom" height={200} background="#DFD4FF" />
        <Stack pin="top" height={844 * scale}>
          <Stack height={607 * scale} background="#9283CA" />
          <Stack fill background="#DFD4FF" />
        </Stack>
        {isInFront && (
          <Stack pin="top" align="center">
            <LottieAnimation name="brella" loop={false} width={390 * scale} height={844 * scale} />
          </Stack>
        )}
      </Stack>
      <Stack fill>
        {isInFront && isReady && !!amount && <BouncingAmount key={amount} amount={amount} />}
      </Stack>
      <StickyFooter noBorder noBackground>
        <ErrorMessage message={notice} />
        <CustomButton label={label} loading={isOpening || isMoving || isRefetching} onPress={openNext} />
        <TextButton label="Learn More" onPress={learnMore} />
      </StickyFooter>
    </LayoutWrapper>
  );
}
