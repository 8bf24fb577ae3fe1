import type { UserDetail } from '../../operations/shared';
import type { Session } from '../../stores/session';
import { isSubscriber } from '../../stores/subscription';
import { formatDateToYYYYMMDD, toDate } from '../../utils/dates';

/** What the free trial opens, as the backend names it. */
export type TrialFeature = 'pfm' | 'feed' | 'idp' | 'creditMonitoring';

/** Under this name the backend keeps that somebody has answered a feature's paywall. */
export const payWallKey = (feature: string): string => `payWall-${feature.toLowerCase()}`;

/** A calendar day ends with itself, a moment at once. */
export function isTrialOver(end: string): boolean {
  const isDay = /^\d{4}-\d{2}-\d{2}$/.test(end);
  return isDay ? end < formatDateToYYYYMMDD(new Date())! : toDate(end).getTime() < Date.now();
}

interface Standing {
  user?: Partial<UserDetail> | null;
  /** Banks with a checking account; absent while they load. */
  institutions?: number;
  session: Pick<Session, 'freeTrailFeaturesFirstTimeExploring' | 'isPayWallExperiencedInAnyFeature'>;
}

/**
 * Whether a feature asks now how it is liked: once, while the trial runs, and not on the day of the first visit.
 * Budget and feed live on a linked bank, the other two don't.
 */
export function isPayWallDue(feature: TrialFeature, { user, institutions, session }: Standing): boolean {
  if (!user?.freeTrialAvailed || !user.freeTrialEndDate) return false;
  const { featuresExplored, freeTrialEndDate } = user;
  const needsBank = feature === 'pfm' || feature === 'feed';
  const isKnown =
    featuresExplored?.[feature] === true && !session.freeTrailFeaturesFirstTimeExploring.includes(feature);
  const isAnswered =
    featuresExplored?.[payWallKey(feature)] === true || session.isPayWallExperiencedInAnyFeature;
  return (
    (!needsBank || !!institutions) &&
    !isSubscriber(user) &&
    isKnown &&
    !isAnswered &&
    !isTrialOver(freeTrialEndDate)
  );
}
