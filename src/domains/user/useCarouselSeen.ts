import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { markCarouselAsExploredMutation } from '../../operations/user';
import type { ExploredFeature } from '../../stores/preference';
import { renewUser } from './renewUser';

/** The backend's names for the intros. Most intros have the name of their feature. */
export type CarouselName = ExploredFeature | 'budgetCarousel' | 'feed-loader';

/** Returns a function that records in the backend that the user has seen an intro. */
export function useCarouselSeen() {
  const fetch = useGraphQLFetch();
  return async (featureName: CarouselName) => {
    const result = await fetch(markCarouselAsExploredMutation, { variables: { input: { featureName } } });
    if (result && !result.isError) await renewUser();
  };
}
