import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { PushEvent } from '../../telemetry/PushEvent';

/** Tells when an e-mail was refused because another account has it. */
export function reportKnownEmail(answer: GraphQLFetchResult<unknown>): void {
  if (!answer?.isError || answer.error.code !== 'EMAIL_EXISTS') return;
  PushEvent({
    category: 'entered',
    action: '(KA) Email ID already exists on email screen',
    label: '(KA) Email ID already exists on an email screen',
  });
}
