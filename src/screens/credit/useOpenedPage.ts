import { useEffect } from 'react';
import { type AnalyticsEvent, PushEvent } from '../../telemetry/PushEvent';

/** Reports once that a page was opened. The events of this subject's pages have no label. */
export function useOpenedPage(...actions: AnalyticsEvent['action'][]): void {
  useEffect(() => {
    for (const action of actions) PushEvent({ category: 'opened', action });
  }, []);
}
