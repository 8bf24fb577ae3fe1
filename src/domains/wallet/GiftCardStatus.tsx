import { StatusLabel } from '../../components/status/StatusLabel';
import { StatusType } from '../../components/status/StatusType';

/** How far the order of a gift card is. */
export const GiftCardStatus = {
  PENDING: 'pending',
  PROCESSED: 'processed',
  FAILED: 'failed',
} as const;

/** The chip that says it. Whatever isn't known is on its way. */
export function getGiftCardStatus(status?: string | null) {
  if (status === GiftCardStatus.PROCESSED)
    return <StatusLabel status={StatusType.SUCCESS} label="Ready to use" />;
  if (status === GiftCardStatus.FAILED) return <StatusLabel status={StatusType.ERROR} label="Failed" />;
  return <StatusLabel status={StatusType.WARNING} label="Pending" />;
}
