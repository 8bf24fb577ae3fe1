import { reaction } from 'mobx';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { markFeatureAsExploredMutation } from '../../operations/user';
import { stores } from '../../stores/stores';

/**
 * Tells the backend which intros the user has seen on this phone, and then clears the phone's list, even if the request
 * fails. Returns a function that stops this.
 */
export const reportExplored = (fetch: GraphQLFetch): (() => void) =>
  reaction(
    () => stores.user.detail,
    (record) => {
      if (!record) return;
      const { preference, session, global } = stores;
      const features = preference.localFeaturesExplored;
      for (const featureName of features) {
        session.setFreeTrailFeaturesFirstTimeExploring(featureName);
        void fetch(markFeatureAsExploredMutation, { variables: { input: { featureName } } });
      }
      if (features.length) preference.clearLocalFeatureExplored();
      global.setFeature(null);
    },
    { fireImmediately: true },
  );
