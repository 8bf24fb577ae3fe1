import type { ExploredFeature } from '../../stores/preference';
import { stores } from '../../stores/stores';
import type { CarouselName } from './useCarouselSeen';

/**
 * Whether the user has seen the intro of a feature. Home reports the entries of `localFeaturesExplored` to the backend
 * as visited features, not as seen intros, and then removes them. The session's list keeps them until the next sign-in.
 */
export const isExplored = (name: CarouselName): boolean =>
  !!stores.user.detail?.carouselsExplored?.[name] ||
  [...stores.preference.localFeaturesExplored, ...stores.session.freeTrailFeaturesFirstTimeExploring].some(
    (feature) => feature === name,
  );

/**
 * Called by the first screen of a feature when it has loaded. Home reports the visit to the backend. A feature that the
 * user first opens in this session shows no paywall yet.
 */
export function noteFirstVisit(feature: ExploredFeature): void {
  const { user, preference } = stores;
  if (!user.detail?.featuresExplored?.[feature] && !preference.localFeaturesExplored.includes(feature))
    preference.addLocalFeatureExplored(feature);
}
