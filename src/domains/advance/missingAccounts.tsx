import { useEffect, useState } from 'react';
import { FeedbackState } from '../../components/result/FeedbackState';
import { ProcessFlow } from '../../constants/enums';
import { useOpened } from '../../hooks/useOpened';
import { services } from '../../services/services';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { qualification } from './qualification';

const { nav } = services;

const missing = {
  imageURL: 'kivo-app/images/missing-data_cxmehk.png',
  imageSize: { width: 225, height: 178.2 },
  linkLabel: 'That’s all I’ve got for now',
} as const;

const linkAnotherAccount = (isAutoPlaid: boolean) =>
  nav.push('PostAuth', { screen: 'LinkBankAccount', params: { flow: stores.global.flow, isAutoPlaid } });

/** Continues the user's flow without the missing account. */
function continueWithout(isLessIncome = false) {
  const { flow } = stores.global;
  const forced = { screen: 'PuttingTogether', params: { flow: 'Onboarding', force: true } } as const;
  if (isLessIncome) nav.push('PostAuth', forced);
  else if (flow === ProcessFlow.PFM_FEED || flow === ProcessFlow.NEW_PFM) nav.push('App');
  else nav.push('PostAuth', qualification());
}

interface MissingIncomeProps {
  /**
   * The linked accounts show too little income, rather than none. Another one can then be linked without further steps.
   */
  isLessIncome?: boolean;
}

export function MissingIncome({ isLessIncome }: MissingIncomeProps) {
  // For new customers this is the only open screen.
  const [isOnlyPage] = useState(() => !nav.canGoBack());
  useEffect(
    () =>
      PushEvent({
        category: 'opened',
        action: '(KA) Opened Missing Income Screen',
        label: '(KA) Opened Missing Income Screen ',
      }),
    [],
  );
  return (
    <FeedbackState
      {...missing}
      pageTitle="Missing Income"
      hideBack={isOnlyPage}
      title="Missing Income"
      info="It seems like you haven’t linked the account which has your income."
      buttonLabel="Add account with income"
      onButtonPress={() => {
        clicked('(KA) Clicked Add Account without Income on Missing Income Screen');
        linkAnotherAccount(!!isLessIncome);
      }}
      onLinkPress={() => {
        clicked("(KA) Clicked I'll do this Later on Income Missing Screen");
        continueWithout(isLessIncome);
      }}
    />
  );
}

export function MissingBills() {
  useOpened('(KA) Opened Bills Missing Screen ');
  return (
    <FeedbackState
      {...missing}
      pageTitle=" "
      title="Missing Bills"
      info="It seems like you haven’t linked the account which has your bills."
      buttonLabel="Add account with bills"
      onButtonPress={() => {
        clicked('(KA) Clicked Add Account With Bills');
        linkAnotherAccount(false);
      }}
      onLinkPress={() => {
        clicked('(KA) Clicked That’s all I’ve got for now');
        continueWithout();
      }}
    />
  );
}

export function PlaidLinkError({ linkErrorMessage }: { linkErrorMessage?: string }) {
  useOpened('(KA) Opened Plaid Link Error Screen');
  return (
    <FeedbackState
      pageTitle="Plaid link error"
      hideBack
      imageURL="kivo-app/images/plaid-link-error.png"
      imageSize={{ width: 126, height: 133.2 }}
      title="Plaid link error"
      info={linkErrorMessage || 'We have not received transactions from Plaid.'}
      buttonLabel="Add another account"
      onButtonPress={() => {
        clicked('(KA) Clicked Add another account on Plaid link error Screen');
        linkAnotherAccount(!!linkErrorMessage);
      }}
      linkLabel={missing.linkLabel}
      onLinkPress={() => {
        clicked('(KA) Clicked That’s all I’ve got for now on Plaid Link Error Screen');
        const isOnboarding = stores.global.flow === ProcessFlow.NEW_BANK_ACCOUNT_ONBOARDING;
        if (isOnboarding && !stores.user.detail?.varnHandle) nav.push('Loose', { screen: 'Username' });
        else nav.push('App');
      }}
    />
  );
}
