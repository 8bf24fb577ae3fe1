import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { PushEvent } from '../../telemetry/PushEvent';

/** Reports to analytics that another account has this email. */
export function reportKnownEmail(result: GraphQLFetchResult<unknown>): void {
  if (!result?.isError || result.error.code !== 'EMAIL_EXISTS') return;
  PushEvent({
    category: 'entered',
    action: '(KA) Email ID already exists on email screen',
    label: '(KA) Email ID already exists on an email screen',
  });
}
