import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';

const notices = {
  'pending-dues': {
    title: 'Pending dues!',
    description: 'Please clear dues to continue',
    picture: 'images/pending-dues',
  },
  'amount-limit': {
    title: 'Amount limit exceeded',
    description: 'You have exceeded the limit of $50 per transaction. Please retry with a smaller amount',
    picture: 'images/amount-limit-exceed',
  },
  'daily-limit': {
    title: 'Daily limit exceeded',
    description: 'You have reached the daily limit of 2 transactions. Please retry after a few hours',
    picture: 'images/daily-limit-exceed',
  },
  'use-different-card': {
    title: 'Use a different card',
    description: 'It appears that this is a new card. Please use one of your three previously used cards.',
    picture: 'images/use-different-card',
  },
} as const;

interface SendMoneyBottomSheetProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  type?: keyof typeof notices;
  /** Called after the button has closed the sheet. */
  onButtonPress?: () => unknown;
}

export function SendMoneyBottomSheet({
  bottomSheetModalRef,
  type = 'pending-dues',
  onButtonPress,
}: SendMoneyBottomSheetProps) {
  const { title, description, picture } = notices[type];
  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[500]}
      imageUrl={pictureAddress(`kivo-app/${picture}`)}
      title={title}
      description={description}
      buttonLabel="Okay, got it"
      onButtonPress={() => {
        bottomSheetModalRef.current?.dismiss();
        onButtonPress?.();
      }}
    />
  );
}
