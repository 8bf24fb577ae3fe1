import type { PrimaryCard } from '../../operations/feedAnswers';
import { stores } from '../../stores/stores';

/** Tells those who place ads what became of one. */
export const adEvent = (
  { adUserId, adUnitId, providerType }: PrimaryCard,
  eventType: 'impression' | 'click',
) => ({
  userId: stores.user.detail?.userId,
  ...{ adUserId, adUnitId, eventType, providerType },
});
