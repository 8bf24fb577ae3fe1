import type { GraphQLFetch } from '../../hooks/useGraphQLFetch';
import { createAdEventMutation } from '../../operations/feed';
import type { PrimaryCard } from '../../operations/feedResponses';
import { stores } from '../../stores/stores';

export type Ad = Pick<PrimaryCard, 'adUserId' | 'adUnitId' | 'providerType'>;

/** Reports an event of an ad to the company that places it. Callers don't need to wait for the request. */
export function reportAdEvent(
  fetch: GraphQLFetch,
  { adUserId, adUnitId, providerType }: Ad,
  eventType: 'impression' | 'click' | 'redirect-success',
): void {
  const { userId } = stores.user.detail ?? {};
  const input = { userId, adUserId, adUnitId, eventType, providerType };
  void fetch(createAdEventMutation, { variables: { input } });
}
