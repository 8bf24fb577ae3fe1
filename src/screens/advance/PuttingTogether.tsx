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
import { evalUserQualificationMutation } from '../../operations/wallet';
import { useServices } from '../../services/useServices';
import { within } from '../../utils/within';
import { leadOnWith, leadsOn } from './afterQualification';

interface PuttingTogetherParams {
  /** Who asked, for analytics. */
  flow: string;
  /** Decides without the income that is missing. */
  force: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    PuttingTogether: PuttingTogetherParams;
  }
}

/** The decision is there: a record that is late doesn't hold it up for long. */
const RECORD_MS = 10_000;

/** Waits while the backend decides about the cash advance, once for each time that it is opened. */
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
      const answer = await fetch(evalUserQualificationMutation, { variables });
      if (!answer || answer.isError) return setFailure(answer?.error ?? {});
      const status = answer.data?.evalUserQualification?.userLoanStatus;
      if (!leadsOn(status)) return setFailure({});
      // What the decision unlocked, and how the plan changed, stands in the record only.
      await within(RECORD_MS, renewUser);
      later(() => leadOnWith(status));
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
