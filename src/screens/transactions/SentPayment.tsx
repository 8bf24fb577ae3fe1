import { iconAddress } from '../../components/image/pictureAddress';
import { StatusType } from '../../components/status/StatusType';
import { Timeline } from '../../components/timeline/Timeline';
import { Avatar } from '../../components/ui/Avatar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { StatusMessage } from '../../domains/wallet/StatusMessage';
import type { InternalTransfer } from '../../operations/paymentResponses';
import { formatDateToDDMMMYYYY, formatDateToMMMDYYYYHHmm } from '../../utils/dates';
import { currencyFormatted } from '../../utils/money';
import { lookUp } from '../../utils/records';

const { states } = Timeline;

const types: Record<string, StatusType> = {
  Failed: StatusType.ERROR,
  Success: StatusType.SUCCESS,
  Refunded: StatusType.SUCCESS,
  Processed: StatusType.SUCCESS,
  'In Progress': StatusType.WARNING,
  'Under review': StatusType.WARNING,
};

/** A status that isn't in the table counts as failed here. */
export const SentPaymentStatus = ({ status, message }: { status: string; message?: string }) => (
  <StatusMessage
    transactionStatus={status}
    type={lookUp(types, status) ?? StatusType.ERROR}
    message={message}
  />
);

type Step = NonNullable<InternalTransfer['progress']>[number];

// The icon's picture includes a margin, so the visible sign is 10 points wide.
const look = { size: 20, iconSize: 16 };

export const SentPaymentProgress = ({ progress = [] }: { progress?: Step[] }) => (
  <Stack>
    <Text preset="small" color="secondary" role="heading" my="s2">
      Progress
    </Text>
    {progress.map(({ _id, log, success, date }, index) => {
      const color = success ? undefined : 'kivoRedDark';
      const line = { state: success ? states.SUCCESS : states.NEXT };
      return (
        <Timeline
          key={_id}
          point={
            success
              ? { ...look, state: states.SUCCESS, color: 'kivoGreenDark', glyph: 'checkmark' }
              : { ...look, state: states.ERROR, color: 'kivoRedDark', glyph: 'close' }
          }
          topLine={index > 0 ? { state: states.SUCCESS } : undefined}
          bottomLine={index < progress.length - 1 ? line : undefined}
        >
          <Stack py="s2" pl="s1">
            {!!date && (
              <Text preset="small" color={color ?? 'secondary'}>
                {formatDateToMMMDYYYYHHmm(date)}
              </Text>
            )}
            <Text preset="small" color={color}>
              {log}
            </Text>
          </Stack>
        </Timeline>
      );
    })}
  </Stack>
);

export function SentPaymentHead({ transfer, name }: { transfer: InternalTransfer; name?: string }) {
  const { destinationUser, amount, createdAt, date } = transfer;
  const { profileImage, defaultProfileImageId, kivoTag, phone, email } = destinationUser ?? {};
  const defaultPicture = defaultProfileImageId
    ? iconAddress(`images/${defaultProfileImageId}`, 96)
    : undefined;
  const address = kivoTag ? `@${kivoTag}` : phone || email;
  return (
    <Stack align="center" py="s4" background="white">
      <Avatar
        size={96}
        picture={profileImage?.medium ?? defaultPicture}
        initials={destinationUser?.name?.slice(0, 2)}
      />
      {!!destinationUser?.name && (
        <Text preset="heading bold" role="heading" mt="s4" align="center">
          To {destinationUser.name}
        </Text>
      )}
      {!!address && <Text color="secondary">{address}</Text>}
      <Text mt="s2">{transfer.name || name}</Text>
      <Text preset="large">{currencyFormatted(amount, false, false)}</Text>
      <Text preset="small" color="secondary">
        {formatDateToDDMMMYYYY(createdAt ?? date)}
      </Text>
    </Stack>
  );
}
