import type { ExploredFeature } from '../../stores/preference';
import { stores } from '../../stores/stores';
import type { CarouselName } from './useCarouselSeen';

/**
 * Whether the intro of a feature was seen: as the backend knows, or on this phone since. What Home has reported leaves
 * the phone's list, and the backend counts it among the features, not the intros.
 */
export const isExplored = (name: CarouselName): boolean =>
  !!stores.user.detail?.carouselsExplored?.[name] ||
  [...stores.preference.localFeaturesExplored, ...stores.session.freeTrailFeaturesFirstTimeExploring].some(
    (feature) => feature === name,
  );

/**
 * For the home of a feature, once it could be seen. Home tells the backend, and a feature that is new to somebody asks
 * them nothing yet.
 */
export function noteFirstVisit(feature: ExploredFeature): void {
  const { user, preference } = stores;
  if (!user.detail?.featuresExplored?.[feature] && !preference.localFeaturesExplored.includes(feature))
    preference.addLocalFeatureExplored(feature);
}
