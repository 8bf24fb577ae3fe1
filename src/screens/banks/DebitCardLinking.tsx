import { useEffect, useRef } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { atLeast } from '../../components/sheet/positions';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { openNextAfterDebitCardLinking } from './afterCardLinking';
import { cardErrorSheet } from './cardErrorSheet';
import { StepRow } from './StepRow';
import { debitCardLinkingSteps } from './steps';
import { type LinkDebitCardData, useAttachCard } from './useAttachCard';

declare module '../../constants/routes' {
  interface ScreenParams {
    DebitCardLinking: LinkDebitCardData;
  }
}

const PAUSES = [1000, 2000];

/** Links a card on a separate screen. `LinkingDebitCard` does the same in a sheet. */
export default function DebitCardLinking() {
  useOpened('(KA) Opened Linking Debit Card');
  const { nav } = useServices();
  const card = useAttachCard(useParams<'DebitCardLinking'>(), {
    pauses: PAUSES,
    onDone: openNextAfterDebitCardLinking,
    onBlocked: nav.pop,
  });
  const sheet = useRef<SheetHandle>(null);
  useEffect(() => {
    if (card.error) sheet.current?.present();
    else sheet.current?.dismiss();
  }, [card.error]);
  return (
    <FormPage title="Linking debit card" subTitle="This might take a few moments">
      {debitCardLinkingSteps.map(({ stepId, stepNumber, title }) => (
        <StepRow
          key={stepId}
          title={title}
          number={stepNumber}
          of={debitCardLinkingSteps.length}
          current={card.step}
          isBusy={!card.error}
        />
      ))}
      <CustomBottomSheet
        bottomSheetModalRef={sheet}
        snapPoints={[atLeast(560, '60%')]}
        label="Linking debit card"
        enablePanDownToClose={false}
        enableContentPanningGesture={false}
      >
        {card.error && <KivoBottomSheet centerContent {...cardErrorSheet(card.error, card, nav.pop)} />}
      </CustomBottomSheet>
    </FormPage>
  );
}
