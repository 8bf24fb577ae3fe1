import { graphQLFetcher } from '../api/graphQLFetcher';
import { userQuery } from '../operations/shared';
import { links } from '../platform/links';
import { setupBiometric } from '../security/setupBiometric';
import { services } from '../services/services';
import { storage } from '../stores/persist';
import { stores } from '../stores/stores';

/** Browser flows of test builds begin behind the sign-in, or look at what the app holds, through this. */
const testing = {
  stores,
  services,
  storage,
  links,
  setupBiometric,
  getUser: () => graphQLFetcher(userQuery, { token: stores.session.idToken, isVGS: true, bypassDedup: true }),
};

export type Testing = typeof testing;

export function offerTesting(): void {
  Object.assign(globalThis, { kivo: testing });
}
