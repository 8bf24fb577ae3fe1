import { FixedBottomSheetWrapper } from '../../components/sheet/FixedBottomSheetWrapper';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { stores } from '../../stores/stores';
import { getFlowNameForMixpanel } from '../../telemetry/PushEvent';
import { leadOnWithCard } from './afterCardLinking';
import { cardErrorSheet } from './cardErrorSheet';
import { ProgressSheet } from './ProgressSheet';
import { debitCardLinkingSteps } from './steps';
import { type LinkDebitCardData, useAttachCard } from './useAttachCard';

interface LinkingDebitCardProps {
  linkDebitCardData: LinkDebitCardData;
  /** The card is for a plan that the person chose just now. */
  hasChosenPlan: boolean;
  /** Back to the card's fields. */
  onPressSecondaryAction: () => void;
}

const PAUSES = [2000, 2500, 2500];

/** Lies over the page that asks for a card until the card is linked, or it is clear why it isn't. */
export function LinkingDebitCard({
  linkDebitCardData,
  hasChosenPlan,
  onPressSecondaryAction: onEdit,
}: LinkingDebitCardProps) {
  const card = useAttachCard(linkDebitCardData, {
    pauses: PAUSES,
    onDone() {
      leadOnWithCard(hasChosenPlan);
      // Some flows leave the page beneath the next one: its fields are there again on return.
      onEdit();
    },
    onBlocked: onEdit,
  });
  if (!card.error) {
    const flowName = getFlowNameForMixpanel(stores.global.flow);
    return <ProgressSheet steps={debitCardLinkingSteps} current={card.step} eventData={{ flowName }} />;
  }
  const sheet = cardErrorSheet(card.error, card, onEdit);
  return (
    <FixedBottomSheetWrapper key={card.error} height={sheet.linkLabel ? 560 : 500} label={sheet.title}>
      <KivoBottomSheet centerContent showDashOnTop {...sheet} />
    </FixedBottomSheetWrapper>
  );
}
