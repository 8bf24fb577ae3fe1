import { StatusLabel } from '../../components/status/StatusLabel';
import { StatusType } from '../../components/status/StatusType';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { lookUp } from '../../utils/records';

const types: Record<string, StatusType> = {
  Failed: StatusType.ERROR,
  Error: StatusType.ERROR,
  Cancelled: StatusType.ERROR,
  Success: StatusType.SUCCESS,
  Processed: StatusType.SUCCESS,
  'In Progress': StatusType.WARNING,
  'Under review': StatusType.WARNING,
};

/** The colour of a transaction's status. The texts come from the backend and are case-sensitive. */
export const getStatus = (status: string): StatusType => lookUp(types, status) ?? StatusType.DEFAULT;

interface StatusMessageProps {
  transactionStatus?: string | null;
  /** Overrides the colour of the status. */
  type?: StatusType;
  message?: string | null;
  /** A longer message is cut off. */
  messageLines?: number;
  noMarginTop?: boolean;
}

export const StatusMessage = ({
  transactionStatus,
  type,
  message,
  messageLines,
  noMarginTop,
}: StatusMessageProps) => (
  <Stack align="center" mt={noMarginTop ? undefined : 's4'} gap="s3" style={{ alignSelf: 'stretch' }}>
    {!!transactionStatus && (
      <Stack>
        <StatusLabel status={type ?? getStatus(transactionStatus)} label={transactionStatus} />
      </Stack>
    )}
    {!!message && (
      <Stack width="70%" p="s3" radius="br30" background="grey80">
        <Text preset="small" align="center" numberOfLines={messageLines}>
          {message}
        </Text>
      </Stack>
    )}
  </Stack>
);
