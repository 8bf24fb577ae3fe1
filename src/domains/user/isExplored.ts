import type { ExploredFeature } from '../../stores/preference';
import { stores } from '../../stores/stores';

/** Whether the intro of a feature was seen: as the backend knows, or on this phone since. */
export const isExplored = (feature: ExploredFeature): boolean =>
  !!stores.user.detail?.carouselsExplored?.[feature] ||
  stores.preference.localFeaturesExplored.includes(feature);
