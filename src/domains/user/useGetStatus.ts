import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { StatusFlags } from '../../operations/answers';
import { getStatusQuery } from '../../operations/signup';
import { getUniqueId } from '../../platform/device';
import { stores } from '../../stores/stores';
import { PushEvent } from '../../telemetry/PushEvent';

const report = (action: `(KA) ${string}`, additionalData: Record<string, unknown>) =>
  PushEvent({ category: 'debug', action, label: action, additionalData });

/** Asks once for the flags that the backend holds for this phone, and keeps them in the session. */
export function useGetStatus() {
  const fetch = useGraphQLFetch();
  const [getStatusData, setStatusData] = useState<StatusFlags>();

  useEffect(() => {
    async function load() {
      const uuid = await getUniqueId();
      report('(KA) about to call getStatusApi', { uuid });
      const answer = await fetch(getStatusQuery, { variables: { input: { uuid } } });
      if (!answer) return;
      const payload = dataOf(answer)?.getStatus;
      const errorResponse = answer.isError ? answer.error : undefined;
      report('(KA) getStatusApi call successful', { uuid, payload, errorResponse });
      // The scoring on the phone is switched off for everybody.
      const status = { ...payload, prosperasEnabled: false };
      stores.session.setGetStatusData(status);
      setStatusData(status);
    }
    load().catch(() => undefined);
  }, []);

  return { getStatusData };
}
