import { useRef } from 'react';
import { InfoSvgImage } from '../../components/icons/svgImages';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { CardStatus } from '../../constants/enums';
import { nameOfCard } from '../../domains/banks/names';
import { useBankLogo } from '../../domains/banks/useBankLogo';
import { usePrimaryBankAccount } from '../../domains/banks/usePrimaryBankAccount';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { useServices } from '../../services/useServices';
import { currencyFormatted } from '../../utils/money';
import type { useAvailableCash } from './useAvailableCash';

type Cash = ReturnType<typeof useAvailableCash>;

function hintOf({ summary, cardStatus, isHeld, pendingDues = 0 }: Cash) {
  const draws = summary?.flexVarnSummary?.totalVarnsCount;
  if (cardStatus === CardStatus.PENDING && draws === 0)
    return { link: 'Increase available amount to $50', opens: 'sheet' } as const;
  if (isHeld && draws) return { link: 'Why my available amount is zero?', opens: 'hold' } as const;
  if (pendingDues > 0)
    return { text: `Clear your pending dues of ${currencyFormatted(pendingDues)} to withdraw again.` };
  return { link: 'Increase available amount' };
}

/** Explains why the available amount isn't higher, or how to raise it. */
export function AvailabilityHint({ cash }: { cash: Cash }) {
  const { nav } = useServices();
  const sheet = useRef<SheetHandle>(null);
  const { primaryBankAccountDetails: account } = usePrimaryBankAccount();
  const { bankLogo } = useBankLogo(account?.institutionId);
  const { primaryDebitCardDetails: card } = usePrimaryDebitCard();
  if (cash.isLoading) return <Stack width={5} height={17} mt="s2" />;

  const { text, link, opens } = { text: undefined, link: undefined, opens: undefined, ...hintOf(cash) };
  const linkText = (
    <Text preset="small medium" color="green30" underline>
      {link}
    </Text>
  );
  function open() {
    if (opens === 'sheet') return sheet.current?.present();
    const screen = cash.cardStatus === CardStatus.PENDING ? 'CardStatusPending' : 'CardStatusFailed';
    nav.push('PostAuth', { screen });
  }
  return (
    <Stack row align="center" gap="s2" mt="s2">
      <InfoSvgImage size={16} color="primary" />
      {text ? (
        <Text preset="small" shrink>
          {text}
        </Text>
      ) : opens ? (
        <Press role="link" onPress={open}>
          {linkText}
        </Press>
      ) : (
        linkText
      )}
      <MessageSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(440, '48%')]}
        label="Verify your card"
        isBankLogo
        imageUrl={bankLogo}
        title={`Verify ${account?.accountName ?? ''} ${card ? nameOfCard(card).toUpperCase() : ''}`}
        description={`You can withdraw only ${currencyFormatted(cash.available)} until your card verification is successful.`}
        buttonLabel="View verification status"
      />
    </Stack>
  );
}
