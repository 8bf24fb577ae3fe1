import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { getPlaidLinkTokenForUpdateQuery, updatePlaidReauthStatusMutation } from '../../operations/banks';
import { checkInstitutionLinkStatusQuery } from '../../operations/wallet';
import { appPlatform } from '../../platform/device';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { renewUser } from '../user/renewUser';
import { openPlaidForReauth } from './openPlaid';

/** Signs in anew to a linked bank that no longer lets us in. */
export function usePlaidUpdate() {
  const { t } = useServices();
  const fetch = useGraphQLFetch();
  const { inFront } = useLater();
  const [isLoading, setIsLoading] = useState(false);
  const [isSuccess, setIsSuccess] = useState(false);
  const [error, setError] = useState('');

  /** Whether the bank lets us in again. Neither call signs out: the person came to repair something. */
  async function reconnect(accessToken: string): Promise<boolean> {
    const token = stores.session.idToken;
    const input = { platform: appPlatform, accessToken };
    const asked = await graphQLFetcher(getPlaidLinkTokenForUpdateQuery, { token, variables: { input } });
    const linkToken = dataOf(asked)?.getPlaidLinkTokenForUpdate?.linkToken;
    if (!linkToken) throw new Error(problemIn(asked) ?? t.do('error.fallback.technical'));
    // The bank's pages open over the page that asked, or not at all.
    await inFront();
    if (!(await openPlaidForReauth(linkToken))) return false;
    const noted = await graphQLFetcher(updatePlaidReauthStatusMutation, {
      token,
      variables: { input: { linkToken } },
    });
    const problem = problemIn(noted);
    if (problem) throw new Error(problem);
    opened('(KA) Opened Plaid Success Screen');
    await Promise.all([fetch(checkInstitutionLinkStatusQuery), renewUser()]);
    return true;
  }

  async function updatePlaidConnection(accessToken: string) {
    setIsLoading(true);
    setIsSuccess(false);
    // The same problem a second time is told a second time.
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
