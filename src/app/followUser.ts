import { followPaidTips } from '../domains/tax/tips';
import { followDriver } from './followDriver';

/** What is done for whoever is signed in, whichever page they are on. */
export function followUser(): void {
  followDriver();
  followPaidTips();
}
