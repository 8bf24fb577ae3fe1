import { graphQLFetcher } from '../api/graphQLFetcher';
import { userQuery } from '../operations/user';
import { links } from '../platform/links';
import { setupBiometric } from '../security/setupBiometric';
import { services } from '../services/services';
import { storage } from '../stores/persist';
import { stores } from '../stores/stores';

/** Browser tests use this in test builds, to skip the sign-in screens and to read the app's state. */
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
