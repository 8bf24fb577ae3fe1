import { lookUp } from '../../utils/records';

export const StatusType = {
  SUCCESS: 'success',
  ERROR: 'error',
  WARNING: 'warning',
  DISABLED: 'disabled',
  DEFAULT: 'default',
} as const;
export type StatusType = (typeof StatusType)[keyof typeof StatusType];

const ratings: Record<string, StatusType> = {
  Fair: StatusType.WARNING,
  Good: StatusType.SUCCESS,
  Excellent: StatusType.SUCCESS,
};

/** How good a credit rating is. One that we don't know counts as poor. */
export const getStatusColorCode = (rating?: string | null): StatusType =>
  lookUp(ratings, rating) ?? StatusType.ERROR;
