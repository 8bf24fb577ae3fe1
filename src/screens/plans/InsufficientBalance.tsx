import { type RefObject, useRef } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { Stack } from '../../components/ui/Stack';
import { isLowScreen } from '../../components/ui/screenSize';
import { Text } from '../../components/ui/Text';
import { BankAccountItem } from '../../domains/banks/BankAccountItem';
import { report } from '../../telemetry/events';
import { amountIfKnown } from '../../utils/money';

interface InsufficientBalanceProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  available?: number | null;
  bankText?: string;
  imageId?: string | null;
  onContinue: () => unknown;
}

const picture = pictureAddress('kivo-app/images/Group_36984insuff_bal_vault.png');

/**
 * Warns that the plan costs more than the account holds. Only the first tap counts, even if the user quickly taps the
 * other button too.
 */
export function InsufficientBalance({
  bottomSheetModalRef,
  available,
  bankText,
  imageId,
  onContinue,
}: InsufficientBalanceProps) {
  const hasChosen = useRef(false);

  function choose(name: string, next?: () => unknown) {
    if (hasChosen.current) return;
    hasChosen.current = true;
    report('clicked', `(KA) Clicked ${name} on insufficient balance screen`);
    bottomSheetModalRef.current?.dismiss();
    return next?.();
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[atLeast(620, '80%')]}
      positionCallback={() => {
        hasChosen.current = false;
      }}
      // On low screens the text needs the picture's space.
      imageUrl={isLowScreen ? undefined : picture}
      imageSize={{ width: 150, height: 150 }}
      title="Insufficient balance"
      description="You don’t have enough funds to subscribe."
      buttonLabel="Continue to subscribe"
      onButtonPress={() => choose('continue to Subscribe', onContinue)}
      linkLabel="I’ll subscribe later"
      onLinkPress={() => choose("I'll subscribe later")}
    >
      <Stack width="100%">
        <BankAccountItem
          bankDisplayText={bankText}
          bankAccountType={`Available balance : ${amountIfKnown(available)}`}
          imageId={imageId}
        />
        <Text color="secondary" align="center" my="s2">
          You can still subscribe to Kivo but it might result in an overdraft in your account. Are you sure to
          continue despite insufficient balance?
        </Text>
      </Stack>
    </MessageSheet>
  );
}
