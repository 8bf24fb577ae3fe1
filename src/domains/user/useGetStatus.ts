import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getStatusQuery } from '../../operations/signup';
import type { StatusFlags } from '../../operations/signupResponses';
import { getUniqueId } from '../../platform/device';
import { stores } from '../../stores/stores';
import { PushEvent } from '../../telemetry/PushEvent';

const report = (action: `(KA) ${string}`, additionalData: Record<string, unknown>) =>
  PushEvent({ category: 'debug', action, label: action, additionalData });

/** Loads the backend's flags for this phone once, and stores them in the session. */
export function useGetStatus() {
  const fetch = useGraphQLFetch();
  const [getStatusData, setStatusData] = useState<StatusFlags>();

  useEffect(() => {
    async function load() {
      const uuid = await getUniqueId();
      report('(KA) about to call getStatusApi', { uuid });
      const result = await fetch(getStatusQuery, { variables: { input: { uuid } } });
      if (!result) return;
      const payload = dataOf(result)?.getStatus;
      const errorResponse = result.isError ? result.error : undefined;
      report('(KA) getStatusApi call successful', { uuid, payload, errorResponse });
      // This kind of scoring is switched off for all users, whatever the backend says.
      const status = { ...payload, prosperasEnabled: false };
      stores.session.setGetStatusData(status);
      setStatusData(status);
    }
    load().catch(() => undefined);
  }, []);

  return { getStatusData };
}
