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

/** Maps a credit rating to a colour. An unknown rating counts as poor. */
export const getStatusColorCode = (rating?: string | null): StatusType =>
  lookUp(ratings, rating) ?? StatusType.ERROR;
