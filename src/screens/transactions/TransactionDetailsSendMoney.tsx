import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { RichAccordion } from '../../components/accordion/RichAccordion';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Shareable, shareView } from '../../components/share/Shareable';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useReported } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import type { InternalTransfer } from '../../operations/paymentResponses';
import { getInternalTransferById } from '../../operations/payments';
import { report } from '../../telemetry/events';
import { capitalizeFirstLetter } from '../../utils/texts';
import { SentPaymentHead, SentPaymentProgress, SentPaymentStatus } from './SentPayment';
import { TransactionDetailDimmer } from './TransactionDetailDimmer';
import { useEditedNotice } from './useEditedNotice';

interface Opened {
  internalTransferId?: string;
  /** Set if a card with the payment's progress opened the screen. */
  sendRecieveData?: unknown;
  name?: string;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    TransactionDetailsSendMoney: Opened;
  }
}

function ShareButtons({ onShare }: { onShare: () => unknown }) {
  const look = { backgroundColor: 'grey70', color: 'primary', style: { flex: 1 } } as const;
  return (
    <Stack row gap="s3" my="s4">
      <CustomButton {...look} label="Edit" iconSource="edit" />
      <CustomButton {...look} label="Share" iconSource="share" onPress={onShare} />
    </Stack>
  );
}

const Account = ({ transfer }: { transfer: InternalTransfer }) => (
  <>
    <RichAccordion
      iconUri={`icons/banks/${transfer.bankLogoId}.png`}
      title={transfer.txnAccountName}
      subTitle={transfer.transferId && `txn id: ${transfer.transferId}`}
    >
      <SentPaymentProgress progress={transfer.progress} />
    </RichAccordion>
    <FeatureListItem
      iconUri={`icons/${transfer.categoryLogId}`}
      iconSize={32}
      title={transfer.categoryName}
      subtitle="Category"
      lastItem
    />
  </>
);

/** Only links open this screen. The app's own lists open `TransactionDetails`. */
export default function TransactionDetailsSendMoney() {
  const { internalTransferId = '', sendRecieveData, name } = useParams<'TransactionDetailsSendMoney'>();
  const { data, hasFailed, reload } = useGraphQL(getInternalTransferById, {
    variables: { id: internalTransferId },
  });
  const transfer = data?.getInternalTransferById;
  const picture = useRef<View>(null);
  useEditedNotice(reload);
  useReported('opened', '(KA) Opened Transaction Detail Screen ');
  useEffect(() => {
    if (sendRecieveData)
      report('opened', '(KA) Clicked Transaction Progress Card Transactions Detail Screen ');
  }, [sendRecieveData]);

  async function share() {
    report('clicked', '(KA) Clicked Share');
    await shareView(picture.current, { name: 'payment', title: 'Share Title', text: 'Share Message' });
  }

  return (
    <LayoutWrapper modal withSafeView withScroll title="Transaction Details">
      {transfer ? (
        <Container>
          <Shareable ref={picture}>
            <SentPaymentHead transfer={transfer} name={name} />
          </Shareable>
          {sendRecieveData ? (
            <ShareButtons onShare={share} />
          ) : (
            <SentPaymentStatus
              status={capitalizeFirstLetter(transfer.statusLog) || 'Failed'}
              message={transfer.note}
            />
          )}
          <Stack my="s6">
            <Account transfer={transfer} />
          </Stack>
        </Container>
      ) : hasFailed ? (
        <LoadFailed onRetry={reload} />
      ) : (
        <TransactionDetailDimmer />
      )}
    </LayoutWrapper>
  );
}
