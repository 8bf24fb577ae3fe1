import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { square, successSize } from '../../components/result/pictures';
import { ProcessFlow } from '../../constants/enums';
import { planId } from '../../domains/plans/planOf';
import { isExplored } from '../../domains/user/isExplored';
import { noteUpgradeSeen } from '../../domains/user/noteUpgradeSeen';
import { useUserData } from '../../domains/user/useUserData';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { screenWidth } from '../../platform/screen';
import { goHome } from '../../services/goHome';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { useStores } from '../../stores/useStores';
import { clicked, report } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import type { StateProps } from './params';

const { nav } = services;

export const SubscriptionSuccess = observer(function SubscriptionSuccess({
  subscriptionMessage,
}: StateProps) {
  const { session, global } = useStores();
  const { data: record } = useUserData();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isLoading, setIsLoading] = useState(false);
  const plan = session.selectedSubscription?.plan ?? planId(record?.subscriptionPlan);
  const fees = session.selectedSubscription?.fees ?? record?.subscriptionFees;
  useOpened('(KA) Opened Subscription Success Screen', { subscriptionPlan: plan, flowName: global.flow });
  const planText =
    plan && fees
      ? `You have successfully subscribed to ${plan} plan at ${inDollars(fees)}/mo.`
      : 'You have successfully subscribed.';

  async function leave() {
    const { flow } = stores.global;
    if (flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING) {
      const params = { subscribedUser: true };
      if (!stores.user.detail?.varnHandle) nav.push('Loose', { screen: 'Username', params });
      else if (stores.settings.hasLock()) goHome();
      else nav.replace('Loose', { screen: 'BiometricRegister', params });
      return;
    }
    if (flow === ProcessFlow.UPGRADE_TO_BRELLA_FROM_BRELLA_WAITLIST) {
      setIsLoading(true);
      await noteUpgradeSeen(fetch);
      setIsLoading(false);
    }
    later(goHome);
  }

  // "Back" does the same as the button, because the previous steps are finished.
  useBackKey(() => {
    if (!isLoading) leave();
    return true;
  });

  return (
    <FeedbackState
      lottieName="success"
      imageSize={successSize}
      title="Success"
      info={subscriptionMessage || planText}
      buttonLabel="Done"
      isLoading={isLoading}
      onButtonPress={() => {
        clicked('(KA) Clicked Done on Subcription Success Screen');
        return leave();
      }}
    />
  );
});

export function WaitListState({ fromChoosePlan }: StateProps) {
  useOpened('(KA) Opened waitlist screen');
  return (
    <FeedbackState
      pageTitle=" "
      isSplitView
      splitImageViewBgColor="#C1B5E3"
      forceHeaderToFront
      imageURL="kivo-app/images/waitlist-out-of-capacity.png"
      imageSize={{ width: screenWidth, height: screenWidth / 0.9, marginBottom: 40 }}
      title="Out of capacity"
      info="We're receiving really high volume of applications. Don’t worry! We will notify you, as soon as we are ready for more. Thank you for your patience!"
      buttonLabel={fromChoosePlan ? 'Okay' : 'Explore other features'}
      onButtonPress={() => {
        clicked('(KA) Clicked okay on waitlist screen');
        if (fromChoosePlan) return nav.pop();
        clicked('(KA) Clicked explore other features on waitlist screen');
        nav.push('App', { screen: 'ExploreNavigator' });
      }}
    />
  );
}

export function NotQualified() {
  useOpened('(KA) Opened Disqualification Screen ');
  useUserData();
  return (
    <FeedbackState
      pageTitle=" "
      isSplitView
      splitImageViewBgColor="#8F80D8"
      forceHeaderToFront
      imageURL="kivo-app/images/Frame_15.png"
      imageSize={square}
      onBackPress={goHome}
      title="Oh no!"
      info="Thanks for your interest! But based on the information provided, we are unable to qualify you for Brella."
      buttonLabel="How can I qualify?"
      onButtonPress={() => {
        report('clicked', '(KA) Clicked See Next Steps');
        nav.push('PostAuth', { screen: isExplored('cheatSheet') ? 'CheatSheet' : 'CheatSheetCarousel' });
      }}
    />
  );
}

export const GiftCardError = ({ errorMessage }: StateProps) => (
  <FeedbackState
    pageTitle=" "
    isSplitView
    splitImageViewBgColor="#FFFAF0"
    imageURL="kivo-app/images/see-you-soon_tiuvft.png"
    title="Sorry"
    info={errorMessage}
    buttonLabel="Go back"
    onButtonPress={() => nav.popUntil(2)}
  />
);
