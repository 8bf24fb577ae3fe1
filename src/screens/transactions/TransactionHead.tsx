import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { SendMoneyBlock } from '../../domains/payments/SendMoneyBlock';
import { NO_TAG, tagIcon, tagText } from '../../domains/payments/tagIcon';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { formatPhoneNumber } from '../../utils/contact';
import { currencyFormatted } from '../../utils/money';
import { isInWallet, isSentByUser } from './payment';
import { TransactionImage } from './TransactionImage';
import { withoutBankPrefix } from './TransactionRow';
import type { OpenedItem } from './useTransaction';

interface TransactionHeadProps {
  transaction: TransactionDetail;
  item: OpenedItem;
  onAddTag: () => void;
}

const chip = {
  row: true,
  align: 'center',
  gap: 's2',
  px: 's3',
  py: 's2',
  mt: 's4',
  radius: 'br100',
} as const;

function TagChip({ tag, onAddTag }: { tag: string; onAddTag: () => void }) {
  if (tag === NO_TAG) {
    return (
      <Press {...chip} onPress={onAddTag} border="grey40" style={{ borderStyle: 'dashed' }}>
        <Text preset="small medium">Add tag</Text>
      </Press>
    );
  }
  return (
    <Stack {...chip} border="grey50">
      <RenderIcon url={tagIcon(tag)} size={18} />
      <Text preset="small medium">{tagText(tag)}</Text>
    </Stack>
  );
}

/** Only payments that the user has sent can have a tag. */
export function TransactionHead({ transaction, item, onAddTag }: TransactionHeadProps) {
  const { name, amount, snrData, purposeCategory } = transaction;
  const isSent = isSentByUser(transaction);
  const phone = (isSent ? snrData?.receiverInfo : snrData?.senderInfo)?.phoneNumber;
  return (
    <Stack align="center">
      <TransactionImage transactionData={transaction} isKivoTransaction={isInWallet(transaction)} />
      <Text preset="text50 semiBold" role="heading" align="center" mt="s4">
        {withoutBankPrefix(name || item.name)}
      </Text>
      {!!phone && (
        <Text color="secondary" mt="s1">
          {formatPhoneNumber(phone)}
        </Text>
      )}
      <Text preset="semiBold" mt="s2" style={{ fontSize: 36, lineHeight: 48 }}>
        {currencyFormatted(amount, false, false, true)}
      </Text>
      {isSent && !!purposeCategory && <TagChip tag={purposeCategory} onAddTag={onAddTag} />}
      {isSent && snrData && <SendMoneyBlock data={transaction} isKivoTransaction newFlow />}
    </Stack>
  );
}
