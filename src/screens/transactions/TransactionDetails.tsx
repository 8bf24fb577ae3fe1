import { useEffect, useRef, useState } from 'react';
import { ScrollView, type View } from 'react-native';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { shareView } from '../../components/share/Shareable';
import { BottomPanel } from '../../components/sheet/BottomPanel';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { LoadFailed } from '../../components/status/LoadFailed';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { MoneyNoticeFooter } from '../../domains/wallet/MoneyNoticeFooter';
import { StatusMessage } from '../../domains/wallet/StatusMessage';
import { clicked, opened } from '../../telemetry/events';
import { capitalizeFirstLetter } from '../../utils/texts';
import { isInWallet } from './payment';
import { Reasons } from './Reasons';
import { TransactionDetailDimmer } from './TransactionDetailDimmer';
import { TransactionFooter } from './TransactionFooter';
import { TransactionHead } from './TransactionHead';
import { TransactionRows } from './TransactionRows';
import { TransactionShareCard } from './TransactionShareCard';
import { usePaymentActions } from './usePaymentActions';
import { useTransaction } from './useTransaction';

async function share(card: View | null) {
  clicked('(KA) Clicked Share on transaction details screen');
  await shareView(card, { name: 'transaction' });
}

export default function TransactionDetails() {
  const { transaction, item, isPFM, hasFailed, error, reload } = useTransaction();
  const actions = usePaymentActions(transaction, reload);
  const [sheet, setSheet] = useState<'cancel' | 'tags'>();
  const card = useRef<View>(null);
  const close = () => setSheet(undefined);

  useEffect(() => {
    opened('(KA) Opened Transaction Details screen');
    if (isPFM) opened(`(KA) Opened Transaction on ${item.primaryCategoryName}`);
  }, []);

  return (
    <LayoutWrapper
      modal
      withSafeView
      title="Transaction Details"
      rightAction={transaction && 'share'}
      onRightAction={() => share(card.current)}
    >
      {transaction ? (
        <>
          <ScrollView tabIndex={0} showsVerticalScrollIndicator={false} style={{ flex: 1 }}>
            <TransactionShareCard
              viewRef={card}
              transactionData={transaction}
              isKivoTransaction={isInWallet(transaction)}
              data={item}
            />
            <Container>
              {hasFailed && (
                <LoadFailed compact message="This may have changed: it didn’t load again." onRetry={reload} />
              )}
              <TransactionHead transaction={transaction} item={item} onAddTag={() => setSheet('tags')} />
              {!transaction.snrData && !!(transaction.txnStatusLog || transaction.note) && (
                <StatusMessage
                  transactionStatus={capitalizeFirstLetter(transaction.txnStatusLog || transaction.txnStatus)}
                  message={transaction.note}
                />
              )}
              <Stack my="s6">
                <TransactionRows transaction={transaction} item={item} />
              </Stack>
            </Container>
          </ScrollView>
          <TransactionFooter
            transaction={transaction}
            actions={actions}
            onCancel={() => {
              actions.askToCancel();
              setSheet('cancel');
            }}
          />
        </>
      ) : hasFailed ? (
        <LoadFailed error={error} onRetry={reload} />
      ) : (
        <TransactionDetailDimmer />
      )}
      {!transaction && <MoneyNoticeFooter notice={actions.notice} />}
      {sheet === 'tags' && (
        <Reasons
          onPressClose={close}
          onSelectReason={(tag) => {
            close();
            return actions.setTag(tag);
          }}
        />
      )}
      {sheet === 'cancel' && (
        <BottomPanel label="Cancel Payment" height={520} dim={0.6} onClose={close}>
          <Stack fill px="s4" pt="s4">
            <KivoBottomSheet
              showDashOnTop
              imageUrl={pictureAddress('kivo-app/images/cancelPayment.png')}
              title="Cancel Payment"
              description={actions.cancelQuestion}
              buttonLabel="Cancel payment"
              isButtonLoading={actions.isMoving}
              onButtonPress={() => actions.cancel().finally(close)}
            >
              <ErrorMessage message={actions.notice} />
            </KivoBottomSheet>
          </Stack>
        </BottomPanel>
      )}
    </LayoutWrapper>
  );
}
