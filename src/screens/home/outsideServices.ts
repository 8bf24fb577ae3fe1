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

/** Identifies the user to the outside services once their record has loaded. Returns a function that stops this. */
export function followIdentity(fetch: GraphQLFetch): () => void {
  let isIdentified = false;
  return reaction(
    () => stores.user.detail,
    (record) => {
      // If the record couldn't be loaded at the start, it is empty.
      if (!record?.userId) return;
      const { userId, email } = record;
      if (!isIdentified) {
        isIdentified = true;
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

/** Sends the user's funds to product analytics each time they change. Returns a function that stops this. */
export const followFunds = (): (() => void) =>
  reaction(
    () => stores.user.fundsSummary,
    (funds) => funds && updateMixpanelProps(funds),
    { fireImmediately: true },
  );
