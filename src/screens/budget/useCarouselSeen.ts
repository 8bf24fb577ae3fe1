import { renewUser } from '../../domains/user/renewUser';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { markCarouselAsExploredMutation } from '../../operations/shared';

/** Tells the backend that an intro was seen. Nobody waits for that. */
export function useCarouselSeen() {
  const fetch = useGraphQLFetch();
  return async (featureName: 'pfm' | 'budgetCarousel') => {
    const answer = await fetch(markCarouselAsExploredMutation, { variables: { input: { featureName } } });
    if (answer && !answer.isError) await renewUser();
  };
}
