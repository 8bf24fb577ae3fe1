import { DAY } from '../time';
import type { Person } from './person';

const RESTORE_DAYS = 30;

export function deleteAccount(person: Person, at: number): Person {
  const { userAccountStatus, userLoanStatus, kycCheck } = person.detail;
  // The status at a second request is already that of a deleted account.
  person.deletion ??= { at, before: { userAccountStatus, userLoanStatus, kycCheck } };
  Object.assign(person.detail, { userAccountStatus: 'deactivated', userLoanStatus: 0, kycCheck: null });
  return person;
}

const isTooLate = ({ deletion }: Person, now: number) =>
  !!deletion && deletion.at + RESTORE_DAYS * DAY <= now;

/** Returns `false` if it's too late. */
export function restoreAccount(person: Person, now: number): boolean {
  const { deletion, detail } = person;
  if (!deletion) return true;
  if (isTooLate(person, now)) return false;
  Object.assign(detail, deletion.before);
  person.deletion = undefined;
  return true;
}

/**
 * Whether the record of a deleted user can be removed. Those of blocked users stay, because otherwise they could sign up
 * again.
 */
export function isRemovable(person: Person, now: number): boolean {
  const { userAccountStatus, kycCheck } = person.deletion?.before ?? {};
  return isTooLate(person, now) && userAccountStatus !== 'blocked' && kycCheck !== 'blocked';
}
