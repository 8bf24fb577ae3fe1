import { followPaidTips } from '../domains/tax/tips';
import { followDriver } from './followDriver';

/** Background tasks for the signed-in user, which run on all screens. */
export function followUser(): void {
  followDriver();
  followPaidTips();
}
