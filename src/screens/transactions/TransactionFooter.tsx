import { CustomButton } from '../../components/button/CustomButton';
import { RoundedButton } from '../../components/button/RoundedButton';
import { RenderIcon } from '../../components/image/RenderIcon';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { TransactionDetail } from '../../operations/paymentResponses';
import { actionsFor, isWaiting, type PaymentAction } from './payment';
import type { usePaymentActions } from './usePaymentActions';

const RETURNS =
  'The funds will be automatically refunded to the source if the recipient does not claim them within 72 hours.';

interface FooterProps {
  transaction: TransactionDetail;
  actions: ReturnType<typeof usePaymentActions>;
  onCancel: () => void;
}

const Note = ({ text }: { text: string }) => (
  <Stack row gap="s2" mb="s4">
    <RenderIcon url="icons/information-circle_1.png" size={24} />
    <Text preset="small" color="secondary" shrink>
      {text}
    </Text>
  </Stack>
);

function ReviewFooter({ actions }: Pick<FooterProps, 'actions'>) {
  const look = { width: 64, height: 64, iconSize: 24, backgroundColor: 'white' } as const;
  return (
    <StickyFooter noBorder>
      <ErrorMessage message={actions.notice} />
      <Stack row justify="center" gap="s10">
        <RoundedButton
          {...look}
          icon="icons/phoneIcon_kivo.png"
          label="Support"
          onPress={actions.callSupport}
        />
        <RoundedButton
          {...look}
          icon="icons/refundIcon_kivo.png"
          label="Refund"
          loading={actions.isRefunding}
          disabled={actions.isMoving}
          onPress={actions.refund}
        />
      </Stack>
    </StickyFooter>
  );
}

export function TransactionFooter({ transaction, actions, onCancel }: FooterProps) {
  if (transaction.txnStatus === 'inReview') return <ReviewFooter actions={actions} />;
  const available = actionsFor(transaction);
  const isReturning = isWaiting(transaction);
  if (!available.length && !isReturning && !actions.notice) return null;
  const buttons: Record<PaymentAction, { label: string; onPress: () => unknown; outline?: boolean }> = {
    request: { label: 'Request Again', onPress: actions.requestAgain },
    cancel: { label: 'Cancel Payment', onPress: onCancel, outline: true },
    showQR: { label: 'Show QR', onPress: actions.showQR },
    resendLink: { label: 'Resend Link', onPress: actions.resendLink },
  };
  return (
    <StickyFooter>
      {isReturning && <Note text={RETURNS} />}
      {!!actions.notice && <Note text={actions.notice} />}
      <Stack row gap="s3">
        {available.map((action) => (
          <CustomButton
            key={action}
            {...buttons[action]}
            px="s2"
            disabled={action === 'cancel' && actions.isMoving}
            // Each button is as wide as its label needs: half of a narrow phone is too little for the longer one.
            style={{ flexGrow: 1 }}
          />
        ))}
      </Stack>
    </StickyFooter>
  );
}
