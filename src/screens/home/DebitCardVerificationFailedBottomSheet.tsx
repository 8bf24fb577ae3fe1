import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { CLOSED } from '../../components/sheet/positions';
import { nameOfCard } from '../../domains/banks/names';
import { bankIcon } from '../../domains/banks/pictures';
import type { DebitCard, PrimaryAccount } from '../../operations/bankResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';

interface DebitCardVerificationFailedBottomSheetProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  primaryBankAccountDetails?: PrimaryAccount;
  primaryDebitCardDetails: DebitCard;
}

/** However the user closes the sheet, it doesn't appear again until the next start. */
export function DebitCardVerificationFailedBottomSheet({
  bottomSheetModalRef,
  primaryBankAccountDetails,
  primaryDebitCardDetails,
}: DebitCardVerificationFailedBottomSheetProps) {
  const { nav } = useServices();
  const skip = () => stores.session.setIsDebitCardFailedSkipped(true);

  function open(...page: Parameters<typeof nav.push<'PostAuth'>>) {
    bottomSheetModalRef.current?.dismiss();
    skip();
    nav.push(...page);
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[470]}
      positionCallback={(position) => position === CLOSED && skip()}
      isBankLogo
      imageUrl={pictureAddress(`kivo-app/${bankIcon(primaryBankAccountDetails?.institutionId)}`)}
      title="Card Verification failed"
      description={`Your ${nameOfCard(primaryDebitCardDetails)} couldn't be verified. You can try again or add another card.`}
      buttonLabel="Verify manually"
      onButtonPress={() => open('PostAuth', { screen: 'SendBankStatement' })}
      linkLabel="Add another card"
      onLinkPress={() => open('PostAuth', { screen: 'DebitCard' })}
    />
  );
}
