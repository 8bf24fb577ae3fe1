import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { RoundedButton } from '../../components/button/RoundedButton';
import { Stack } from '../../components/ui/Stack';
import { openBudget } from '../../domains/budget/openBudget';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useWaitingPress } from '../../hooks/useWaitingPress';
import { verifyVelocityCheckQuery } from '../../operations/wallet';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { MoreOrSubscribeButton } from './MoreOrSubscribeButton';
import { buttonGap, roundButton } from './roundButton';
import type { HomeData } from './useHome';
import type { OpenSheet } from './useHomeSheets';
import { showLoadError, useWithdraw } from './useWithdraw';

const DUES_NOTICE_MS = 1000;

interface HomeActionsProps {
  home: HomeData;
  openSheet: OpenSheet;
}

export function HomeActions({ home, openSheet }: HomeActionsProps) {
  const { user, funds, noOfUserInstitutions, taxStatus } = home;
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later, cancel } = useLater();
  const { withdraw, isWaiting } = useWithdraw(home, openSheet);
  // If the user leaves Home before the notice opens, it is cancelled, so that it doesn't interrupt them on return.
  useFocusEffect(useCallback(() => cancel, [cancel]));

  function openPay() {
    if (funds?.flaggedForReview) return nav.push('PostAuth', { screen: 'AccountReviewBlocker' });
    // This request only lets the backend count the attempt, so its response isn't needed.
    fetch(verifyVelocityCheckQuery, { variables: { input: { transactionType: 'SEND' } } });
    if (!user?.hasPendingPayments && !user?.hasPendingSubscriptions)
      return nav.push('PostAuth', { screen: 'SendTo' });
    later(() => openSheet('sendMoney', { type: 'pending-dues' }), DUES_NOTICE_MS);
  }

  // Paying waits for the funds summary, which says whether the account is under review. Otherwise the user's card could
  // be charged for a payment that can't be sent.
  const paying = useWaitingPress({
    isReady: !!funds && !!user,
    reload: home.reload,
    open: openPay,
    onFail: showLoadError,
  });

  function pay() {
    const action = '(KA) Send & Receive Clicked Send on Kivo Home';
    clicked(action, undefined, { iterable: true });
    return paying.press();
  }

  function budget() {
    clicked('(KA) Clicked Budget on Kivo Home}');
    openBudget(noOfUserInstitutions);
  }

  function moreOrSubscribe(choice: 'More' | 'Subscribe') {
    clicked(`(KA) Clicked ${choice} on Kivo Home`);
    if (choice === 'More') openSheet('more', { noOfUserInstitutions, taxStatus });
    else nav.push('PostAuth', { screen: 'PuttingTogether', params: { flow: 'Home' } });
  }

  const buttons = [
    <RoundedButton
      key="pay"
      {...roundButton}
      label="Pay"
      icon="icons/send_q63qyp"
      loading={paying.isWaiting}
      onPress={pay}
    />,
    <RoundedButton
      key="withdraw"
      {...roundButton}
      label="Withdraw"
      icon="icons/withdraw_dfrfjq"
      loading={isWaiting}
      onPress={withdraw}
    />,
    <RoundedButton key="budget" {...roundButton} label="Budget" icon="icons/budget-home" onPress={budget} />,
    <MoreOrSubscribeButton
      key="more"
      user={user}
      loading={!user && !home.hasUserFailed}
      onPress={moreOrSubscribe}
    />,
  ];
  return (
    <Stack row mx={-buttonGap / 2} style={{ maxWidth: screenWidth }}>
      {buttons.map((button) => (
        <Stack key={button.key} fill align="center">
          {button}
        </Stack>
      ))}
    </Stack>
  );
}
