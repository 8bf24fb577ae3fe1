import { useRef, useState } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { showToast } from '../../components/toast/showToast';
import { ProcessFlow } from '../../constants/enums';
import { CardStatusItem } from '../../domains/banks/CardStatusItem';
import { nameOfCard } from '../../domains/banks/names';
import { renewUser } from '../../domains/user/renewUser';
import { useLater } from '../../hooks/useLater';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened } from '../../telemetry/events';
import type { LinkedCard, useLinkedCards } from './useLinkedCards';
import { useRemoval } from './useRemoval';

export function LinkedCards({ cards }: { cards: ReturnType<typeof useLinkedCards> }) {
  const { nav } = useServices();
  const { removeCard } = useRemoval();
  const { later } = useLater();
  const sheet = useRef<SheetHandle>(null);
  const [pendingAction, setPendingAction] = useState<{ card: LinkedCard; action: 'Remove' | 'Replace' }>();
  const [removing, setRemoving] = useState<string>();

  function ask(card: LinkedCard, action: 'Remove' | 'Replace') {
    if (removing) return;
    clicked(`(KA) Clicked ${action} Debit Card on Wallet Settings `);
    opened(`(KA) Opened ${action} Debit Card Pop ${action === 'Replace' ? 'Up' : 'up'}`);
    setPendingAction({ card, action });
    sheet.current?.present();
  }

  async function remove({ _id, paymentMethodId, lastFour, last4 = lastFour }: LinkedCard) {
    setRemoving(_id);
    const problem = await removeCard(paymentMethodId);
    await Promise.all([cards.reload(), renewUser()]);
    setRemoving(undefined);
    if (problem) return showToast({ type: 'error', message: problem });
    const params = {
      screen: 'TransactionSuccess',
      successTitle: 'Success',
      successMessage: `Your debit card${last4 ? ` ending in ${last4}` : ''} has been removed.`,
      successButtonLabel: 'Done',
      onSuccessButtonPress: nav.pop,
    } as const;
    later(() => nav.push('Loose', { screen: 'Feedbacks', params }));
  }

  function agree() {
    if (!pendingAction) return;
    clicked(`(KA) Clicked Yes on ${pendingAction.action} Debit Card Pop Up`);
    sheet.current?.dismiss();
    if (pendingAction.action === 'Remove') return removing ? undefined : remove(pendingAction.card);
    stores.global.setFlow(ProcessFlow.REPLACE_DEBIT_CARD);
    nav.push('PostAuth', { screen: 'DebitCard' });
  }

  function refuse() {
    clicked(`(KA) Clicked No ${pendingAction?.action} Debit Card Pop Up`);
    sheet.current?.dismiss();
  }

  if (!cards.list) {
    return cards.hasFailed ? <LoadFailed onRetry={cards.reload} /> : <FeatureListItemDimmer />;
  }
  return (
    <>
      {!cards.list.length && (
        <NoRecords
          height={280}
          heading="Link a debit card"
          message="You haven’t added any debit cards yet. Link and manage all your debit cards here."
          imageUri={pictureAddress('kivo-app/images/emptyDebitCard.png')}
          imageSize={{ width: 125, height: 85 }}
        />
      )}
      {cards.list.map((card, index) => (
        <CardStatusItem
          key={card._id}
          iconUri={card.bankLogo}
          iconSize={48}
          title={nameOfCard(card).toUpperCase()}
          cardStatus={card.isExpired ? undefined : card.accountLinkStatus}
          isExpired={card.isExpired}
          isPrimary={card.isPrimary && cards.isSubscribed}
          replaceOnPress={() => ask(card, 'Replace')}
          removeOnPress={() => ask(card, 'Remove')}
          removeBtnLoading={removing === card._id}
          lastItem={index === cards.list!.length - 1}
        />
      ))}
      <CustomBottomSheet bottomSheetModalRef={sheet} snapPoints={[atLeast(440, '52%')]} label="Debit card">
        {pendingAction && (
          <KivoBottomSheet
            isBankLogo
            imageUrl={pictureAddress(`kivo-app/${pendingAction.card.bankLogo}`)}
            customIconUri={pictureAddress('kivo-app/icons/filledfilled.png')}
            title={`${pendingAction.action}  ${nameOfCard(pendingAction.card).toUpperCase()}`}
            description={`Are you sure you want to ${pendingAction.action.toLowerCase()} this debit card?`}
            isHorizontalActions
            buttonLabel="Yes"
            buttonHighlighted
            onButtonPress={agree}
            linkLabel="No"
            onLinkPress={refuse}
          />
        )}
      </CustomBottomSheet>
    </>
  );
}
