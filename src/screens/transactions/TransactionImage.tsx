/*
 * Shows the logo of a transaction in a box with rounded corners that clips what sticks out. Box
 * and icon share one size, 96 unless the caller passes another, and a second logo lookup supplies
 * the fallback picture.
 */
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { getTransactionLogo } from '../../utils/logos';

interface TransactionImageProps {
  transactionData: TransactionDetail;
  isKivoTransaction: boolean;
  size?: number;
}

export const TransactionImage = ({
  transactionData,
  isKivoTransaction,
  size = 96,
}: TransactionImageProps) => (
  <Stack size={size} radius="br100" style={{ overflow: 'hidden' }}>
    <RenderIcon
      size={size}
      url={getTransactionLogo(transactionData, isKivoTransaction)}
      fallbackImageUrl={getTransactionLogo(transactionData, isKivoTransaction, true, true)}
    />
  </Stack>
);
