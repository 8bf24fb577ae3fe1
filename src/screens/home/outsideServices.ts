import { reaction } from 'mobx';
import { identifyToMarketing } from '../../domains/auth/identifyToMarketing';
import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { MarketingAutomationSuite } from '../../identity/MarketingAutomationSuite';
import {
  setCrashlyticsAttributes,
  setUserDistinctIDToMixpanel,
  setUserSentry,
  updateMixpanelProps,
} from '../../identity/userIdentity';
import { stores } from '../../stores/stores';

/** Tells the outside services who uses the app, as soon as that is known. Returns the way to stop. */
export function followIdentity(fetch: GraphQLFetch): () => void {
  let isIntroduced = false;
  return reaction(
    () => stores.user.detail,
    (record) => {
      // A start without an answer leaves an empty record.
      if (!record?.userId) return;
      const { userId, email } = record;
      if (!isIntroduced) {
        isIntroduced = true;
        setUserDistinctIDToMixpanel(record).catch(() => undefined);
        MarketingAutomationSuite.getUserId()
          .then((known) => (known ? undefined : identifyToMarketing(fetch, email, userId)))
          .catch(() => undefined);
      }
      setCrashlyticsAttributes(record);
      setUserSentry({ id: userId, email });
    },
    { fireImmediately: true },
  );
}

/** Tells product analytics what the person has and owes, each time that changes. Returns the way to stop. */
export const followFunds = (): (() => void) =>
  reaction(
    () => stores.user.fundsSummary,
    (funds) => funds && updateMixpanelProps(funds),
    { fireImmediately: true },
  );
