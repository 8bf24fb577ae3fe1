import type { Color } from '../../constants/tokens';
import { lookUp } from '../../utils/records';

const statuses: Record<string, [label: string, color: Color]> = {
  NOT_STARTED: ['Not started', '#6B6B6B'],
  STARTED: ['In progress', '#D97706'],
  NOT_SUBMITTED: ['In progress', '#D97706'],
  SUBMITTED: ['Submitted', '#276EF1'],
  ACCEPTED: ['Accepted', '#05944F'],
  REJECTED: ['Rejected', '#E11900'],
  RETRYABLE: ['Issues found', '#D44333'],
};

export const isKnown = (status = ''): boolean => !!lookUp(statuses, status);

export const getFormattedSubmissionStatus = (status = ''): string =>
  lookUp(statuses, status)?.[0] ?? 'Not applicable';

export const getJurisdictionStatusColor = (status = ''): Color => lookUp(statuses, status)?.[1] ?? '#A3A3A3';

export const hasIssues = (status?: string): boolean => status === 'REJECTED' || status === 'RETRYABLE';
