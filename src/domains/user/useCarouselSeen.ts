import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { markCarouselAsExploredMutation } from '../../operations/shared';
import type { ExploredFeature } from '../../stores/preference';
import { renewUser } from './renewUser';

/** What the backend calls the intros. Most go by the name of their feature. */
export type CarouselName = ExploredFeature | 'budgetCarousel' | 'feed-loader';

/** Tells the backend that an intro was seen. Nobody has to wait for that. */
export function useCarouselSeen() {
  const fetch = useGraphQLFetch();
  return async (featureName: CarouselName) => {
    const answer = await fetch(markCarouselAsExploredMutation, { variables: { input: { featureName } } });
    if (answer && !answer.isError) await renewUser();
  };
}
