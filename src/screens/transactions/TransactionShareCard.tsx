import type { Ref } from 'react';
import { StyleSheet, type View } from 'react-native';
import { Divider } from '../../components/layout/Divider';
import { Shareable } from '../../components/share/Shareable';
import { Dash } from '../../components/timeline/Dash';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { handleOf } from '../../domains/payments/handleOf';
import { StatusMessage } from '../../domains/wallet/StatusMessage';
import type { PersonInPayment, TransactionDetail } from '../../operations/paymentResponses';
import { formatDateAndTime } from '../../utils/dates';
import { currencyFormatted } from '../../utils/money';
import { capitalizeFirstLetter } from '../../utils/texts';
import { TransactionImage } from './TransactionImage';
import { withoutBankPrefix } from './TransactionRow';

interface TransactionShareCardProps {
  transactionData: TransactionDetail;
  /** The money was moved in the Kivo wallet. */
  isKivoTransaction: boolean;
  /** The list item that opened the transaction. */
  data?: { name?: string | null };
  /** The view that is captured as a picture. */
  viewRef?: Ref<View>;
}

const Side = ({ word, person, below }: { word: string; person?: PersonInPayment; below?: string | null }) => (
  <Stack fill align="center" px="s2">
    <Text align="center" preset="small">
      {word} <Text preset="semiBold">{person?.firstName ?? ''}</Text>
    </Text>
    {!!below && (
      <Text align="center" preset="xsmall" color="secondary" mt="s1">
        {below}
      </Text>
    )}
  </Stack>
);

/** Notes have no length limit, and a long one would make the picture too tall to share. */
const NOTE_LINES = 8;

/** The picture of a transaction that users share. It is rendered far above the screen, where nobody sees it. */
export function TransactionShareCard({
  transactionData,
  isKivoTransaction,
  data,
  viewRef,
}: TransactionShareCardProps) {
  const { _id, date, amount, txnStatusLog, txnStatus, note, snrData } = transactionData;
  return (
    <Stack style={styles.away} aria-hidden>
      <Shareable ref={viewRef} align="center" p="s4" background="white">
        <Stack width="90%" align="center" p="s6" radius="br40" background="white" border="grey60">
          <TransactionImage
            transactionData={transactionData}
            isKivoTransaction={isKivoTransaction}
            size={48}
          />
          <Text preset="small" color="secondary" mt="s3">
            {formatDateAndTime(date)}
          </Text>
          <Text preset="small" color="secondary" align="center" mt="s1">
            Txn ID: {withoutBankPrefix(_id || data?.name)}
          </Text>
          <Stack width="100%" my="s2">
            <Divider />
          </Stack>
          <Text preset="text20 semiBold" mb="s2">
            {currencyFormatted(amount, false, false, true)}
          </Text>
          <StatusMessage
            transactionStatus={capitalizeFirstLetter(txnStatusLog || txnStatus)}
            message={note}
            messageLines={NOTE_LINES}
            noMarginTop
          />
          {snrData && (
            <>
              <Stack width="100%" my="s2">
                <Divider />
              </Stack>
              <Stack row align="center" width="100%">
                <Side word="From" person={snrData.senderInfo} below={handleOf(snrData.senderInfo)} />
                <Dash vertical dashThickness={1} dashColor="grey50" style={{ height: 60 }} />
                <Side word="To" person={snrData.receiverInfo} below={snrData.receiverInfo?.phoneNumber} />
              </Stack>
            </>
          )}
        </Stack>
      </Shareable>
    </Stack>
  );
}

const styles = StyleSheet.create({
  // Positioned by its bottom edge, so that a tall card doesn't reach into the screen.
  away: { position: 'absolute', bottom: '100%', marginBottom: 2000, left: 0, right: 0 },
});
