import type { UserDetail } from '../../operations/user';
import type { Session } from '../../stores/session';
import { isSubscriber } from '../../stores/subscription';
import { formatDateToYYYYMMDD, toDate } from '../../utils/dates';

/** The features of the free trial, by their names in the backend. */
export type TrialFeature = 'pfm' | 'feed' | 'idp' | 'creditMonitoring';

/** The backend stores under this key that the user has answered the feature's question. */
export const payWallKey = (feature: string): string => `payWall-${feature.toLowerCase()}`;

/** `end` is either a day, which is still part of the trial, or an exact time. */
export function isTrialOver(end: string): boolean {
  const isDay = /^\d{4}-\d{2}-\d{2}$/.test(end);
  return isDay ? end < formatDateToYYYYMMDD(new Date())! : toDate(end).getTime() < Date.now();
}

interface Conditions {
  user?: Partial<UserDetail> | null;
  /** The number of banks with a checking account, `undefined` while they load. */
  institutions?: number;
  session: Pick<Session, 'freeTrailFeaturesFirstTimeExploring' | 'isPayWallExperiencedInAnyFeature'>;
}

/**
 * Whether the feature shows its paywall now: only once, and not in the session in which the user first opened it.
 * Budget and feed show nothing without a linked bank, so they don't ask either.
 */
export function isPayWallDue(feature: TrialFeature, { user, institutions, session }: Conditions): boolean {
  if (!user?.freeTrialAvailed || !user.freeTrialEndDate) return false;
  const { featuresExplored, freeTrialEndDate } = user;
  const needsBank = feature === 'pfm' || feature === 'feed';
  const isOpenedBefore =
    featuresExplored?.[feature] === true && !session.freeTrailFeaturesFirstTimeExploring.includes(feature);
  const isAnswered =
    featuresExplored?.[payWallKey(feature)] === true || session.isPayWallExperiencedInAnyFeature;
  return (
    (!needsBank || !!institutions) &&
    !isSubscriber(user) &&
    isOpenedBefore &&
    !isAnswered &&
    !isTrialOver(freeTrialEndDate)
  );
}
