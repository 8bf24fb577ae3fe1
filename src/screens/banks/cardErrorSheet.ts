import { pictureAddress } from '../../components/image/pictureAddress';
import type { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { config } from '../../config/config';
import { openInAppBrowser } from '../../platform/browser';
import { clicked } from '../../telemetry/events';
import type { CardError, useAttachCard } from './useAttachCard';

type Sheet = Parameters<typeof KivoBottomSheet>[0];

const image = (name: string, side: number, margin = 0) => ({
  imageUrl: pictureAddress(`kivo-app/images/${name}`),
  imageSize: { width: side, height: side, marginVertical: margin },
});

const declined = image('card-declined.png', 200);

/** The message and the buttons for a card that couldn't be linked. `onEdit` returns to the form. */
export function cardErrorSheet(
  error: CardError,
  { attach, check, message, linkedAccountText }: ReturnType<typeof useAttachCard>,
  onEdit: () => void,
): Sheet {
  const edit = { buttonLabel: 'Edit card details', onButtonPress: onEdit };
  const sheets: Record<CardError, Sheet> = {
    DUPLICATE_CARD_FOUND_SAME_USER: {
      ...declined,
      title: 'Card previously added',
      description: `Are you sure you want to replace the old one${linkedAccountText && ` and associate this card with ${linkedAccountText}`}?`,
      buttonLabel: 'Yes, replace old card',
      onButtonPress: () => attach(true),
      linkLabel: 'No, edit card details',
      onLinkPress: onEdit,
    },
    DUPLICATE_CARD_FOUND_WITHOUT_ANY_LINKED_ACCOUNT: {
      ...image('card-duplicated.png', 150, 30),
      title: 'Card already added',
      description: 'You’ve already added this card. Please edit the card details to add a new card.',
      ...edit,
    },
    ENTER_VALID_DEBIT_CARD_NUMBER_LINKED_WITH_PRIMARY_ACCOUNT: {
      ...declined,
      title: 'Invalid debit card',
      description: 'Please enter your valid debit card number linked with your primary bank account.',
      buttonLabel: 'Edit Card details',
      onButtonPress: onEdit,
    },
    VERIFICATION_CHECK_FAILED: {
      ...image('debitCardNameMisMatch.png', 200),
      title: 'Name Mismatch',
      description: 'Your card details do not match with your personal information',
      buttonLabel: 'Link another debit card',
      onButtonPress() {
        clicked('(KA) Clicked Link Another Debit Card on Name Mismatch Screen');
        onEdit();
      },
      linkLabel: 'Chat with support',
      onLinkPress() {
        clicked('(KA) Clicked Chat with Support on Name Mismatch Screen');
        openInAppBrowser(config.helpCenter);
      },
    },
    CARD_VERIFICATION_FAILED: {
      ...declined,
      title: 'Card not verified',
      description: 'Your bank didn’t confirm this card. Please check its details or use another card.',
      ...edit,
    },
    CARD_NOT_CHECKED: {
      ...declined,
      title: 'Card added, not checked yet',
      description: 'We couldn’t ask your bank about this card. Please try again.',
      buttonLabel: 'Try again',
      onButtonPress: check,
      linkLabel: 'Close',
      onLinkPress: onEdit,
    },
    ERROR_NOT_DEFINED: {
      ...declined,
      title: 'Card not linked',
      description: message ?? 'This card could not be linked. Please try again.',
      buttonLabel: 'Try again',
      onButtonPress: () => attach(),
      linkLabel: 'Edit card details',
      onLinkPress: onEdit,
    },
  };
  return sheets[error];
}
