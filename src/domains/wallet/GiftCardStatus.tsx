import { StatusLabel } from '../../components/status/StatusLabel';
import { StatusType } from '../../components/status/StatusType';

export const GiftCardStatus = {
  PENDING: 'pending',
  PROCESSED: 'processed',
  FAILED: 'failed',
} as const;

/** Unknown statuses count as pending. */
export function chipOf(status?: string | null) {
  if (status === GiftCardStatus.PROCESSED) return { status: StatusType.SUCCESS, label: 'Ready to use' };
  if (status === GiftCardStatus.FAILED) return { status: StatusType.ERROR, label: 'Failed' };
  return { status: StatusType.WARNING, label: 'Pending' };
}

export const getGiftCardStatus = (status?: string | null) => <StatusLabel {...chipOf(status)} />;
