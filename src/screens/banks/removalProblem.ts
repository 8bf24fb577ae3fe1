import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import type { ResultOf } from '../../operations/graphql';
import type { removeAccountsQuery } from '../../operations/shared';
import { problemIn } from '../../services/problemIn';

/** Why an account is still linked. The backend refuses with an error, or says that nothing was removed. */
export function removalProblem(answer: GraphQLFetchResult<ResultOf<typeof removeAccountsQuery>>) {
  const isDone = answer && !answer.isError && answer.data?.removeAccount?.deleted;
  return isDone ? undefined : (problemIn(answer) ?? 'This account could not be removed.');
}
