import type { GraphQLFetchResult } from '../api/graphQLFetcher';
import { services } from './services';

/** The message to show when a call brought no answer or a refusal. */
export function problemIn(answer: GraphQLFetchResult<unknown>): string | undefined {
  if (!answer) return services.t.do('error.fallback.network');
  return answer.isError ? answer.error.message || services.t.do('error.fallback.technical') : undefined;
}
