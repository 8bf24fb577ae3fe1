import { useEffect, useState } from 'react';
import type { GraphQLFailure } from '../../api/graphQLFetcher';
import { FeedbackState } from '../../components/result/FeedbackState';
import { square } from '../../components/result/pictures';
import { MissingIncome, PlaidLinkError } from '../../domains/advance/missingAccounts';
import { SomethingWrong } from '../../domains/advance/SomethingWrong';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { evalUserQualificationMutation } from '../../operations/advance';
import { useServices } from '../../services/useServices';
import { within } from '../../utils/within';
import { isDecision, openDecision } from './afterQualification';

interface PuttingTogetherParams {
  /** The flow or screen that opened this one, for analytics. */
  flow: string;
  /** The backend makes the decision even if income is missing. */
  force: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    PuttingTogether: PuttingTogetherParams;
  }
}

/** How long to wait for the user's record after the decision. */
const RECORD_TIMEOUT_MS = 10_000;

/** Requests a decision about the cash advance, once each time the screen opens, and waits for it. */
export default function PuttingTogether() {
  const { flow, force } = useParams<'PuttingTogether'>();
  useOpened('(KA) Opened Loader Animation Screen', { flow });
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [failure, setFailure] = useState<GraphQLFailure>();

  useEffect(() => {
    async function qualify() {
      const variables = force ? { force } : {};
      const response = await fetch(evalUserQualificationMutation, { variables });
      if (!response || response.isError) return setFailure(response?.error ?? {});
      const status = response.data?.evalUserQualification?.userLoanStatus;
      if (!isDecision(status)) return setFailure({});
      // Only the user's record contains the unlocked amount and the change of the plan.
      await within(RECORD_TIMEOUT_MS, renewUser);
      later(() => openDecision(status));
    }
    qualify();
  }, []);

  if (!failure) {
    return <FeedbackState pageTitle=" " hideBack lottieName="PutItTogether" lottieLoop imageSize={square} />;
  }
  const { code = '', message } = failure;
  if (code.includes('PRIMARY_ACCOUNT_MISSING')) return <MissingIncome isLessIncome />;
  if (code.includes('PLAID_HISTORICAL_TXNS_MISSING')) return <PlaidLinkError linkErrorMessage={message} />;
  return (
    <SomethingWrong
      onRetry={() => nav.instead('PostAuth', { screen: 'PuttingTogether', params: { flow } })}
    />
  );
}
