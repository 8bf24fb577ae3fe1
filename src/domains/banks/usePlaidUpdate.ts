import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import {
  checkInstitutionLinkStatusQuery,
  getPlaidLinkTokenForUpdateQuery,
  updatePlaidReauthStatusMutation,
} from '../../operations/banks';
import { appPlatform } from '../../platform/device';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { renewUser } from '../user/renewUser';
import { openPlaidForReauth } from './openPlaid';

/** Reconnects a linked bank that needs a new sign-in. */
export function usePlaidUpdate() {
  const { t } = useServices();
  const fetch = useGraphQLFetch();
  const { inFront } = useLater();
  const [isLoading, setIsLoading] = useState(false);
  const [isSuccess, setIsSuccess] = useState(false);
  const [error, setError] = useState('');

  /**
   * Returns whether the bank is connected again. These requests use `graphQLFetcher` so that an expired token shows an
   * error here: `fetch` would sign the user out.
   */
  async function reconnect(accessToken: string): Promise<boolean> {
    const token = stores.session.idToken;
    const input = { platform: appPlatform, accessToken };
    const tokenResult = await graphQLFetcher(getPlaidLinkTokenForUpdateQuery, {
      token,
      variables: { input },
    });
    const linkToken = dataOf(tokenResult)?.getPlaidLinkTokenForUpdate?.linkToken;
    if (!linkToken) throw new Error(problemIn(tokenResult) ?? t.do('error.fallback.technical'));
    // The bank-linking service must not open over another screen.
    await inFront();
    if (!(await openPlaidForReauth(linkToken, inFront))) return false;
    const statusResult = await graphQLFetcher(updatePlaidReauthStatusMutation, {
      token,
      variables: { input: { linkToken } },
    });
    const problem = problemIn(checkSuccess(statusResult));
    if (problem) throw new Error(problem);
    opened('(KA) Opened Plaid Success Screen');
    await Promise.all([fetch(checkInstitutionLinkStatusQuery), renewUser()]);
    return true;
  }

  async function updatePlaidConnection(accessToken: string) {
    setIsLoading(true);
    setIsSuccess(false);
    // Without this, the same error wouldn't be shown a second time.
    setError('');
    try {
      setIsSuccess(await reconnect(accessToken));
    } catch (failure) {
      setError((failure as Error).message);
    }
    setIsLoading(false);
  }

  return {
    updatePlaidConnection,
    isUpdatePlaidConnectionLoading: isLoading,
    isUpdatePlaidConnectionSuccess: isSuccess,
    updatePlaidError: error,
  };
}
