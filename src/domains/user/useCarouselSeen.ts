import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { markCarouselAsExploredMutation } from '../../operations/shared';
import { renewUser } from './renewUser';

/** Tells the backend that an intro was seen. Nobody waits for that. */
export function useCarouselSeen() {
  const fetch = useGraphQLFetch();
  return async (featureName: 'pfm' | 'budgetCarousel' | 'brella' | 'cheatSheet') => {
    const answer = await fetch(markCarouselAsExploredMutation, { variables: { input: { featureName } } });
    if (answer && !answer.isError) await renewUser();
  };
}
