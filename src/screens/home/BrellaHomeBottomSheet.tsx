import { type RefObject, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { pictureAddress } from '../../components/image/pictureAddress';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { KivoBottomSheet } from '../../components/sheet/KivoBottomSheet';
import { showToast } from '../../components/toast/showToast';
import { Text } from '../../components/ui/Text';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useOpened } from '../../hooks/useOpened';
import { updateUserMutation } from '../../operations/user';
import { problemIn } from '../../services/problemIn';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';

/** Tells users that they were moved to the free plan. They can close it only with its button. */
export function BrellaHomeBottomSheet({
  bottomSheetModalRef,
}: {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}) {
  useOpened('(KA) Opened Downgraded to Basic Plan Bottom Sheet');
  const fetch = useGraphQLFetch();
  const [isSending, setIsSending] = useState(false);

  async function acknowledge() {
    setIsSending(true);
    clicked('(KA) Clicked Okay, got it on Downgraded to Basic Plan Bottom Sheet ');
    const variables = { input: { subscriptionChangeModalSeen: true } };
    const problem = problemIn(checkSuccess(await fetch(updateUserMutation, { variables })));
    // If the request fails, users can still use the app. The notice then appears again at the next start.
    stores.session.setIsDowngradeNoticeClosed(true);
    if (problem) showToast({ type: 'error', message: problem });
    else void renewUser();
    bottomSheetModalRef.current?.dismiss();
  }

  return (
    <CustomBottomSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[570]}
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      label="You’re now on Basic Plan"
    >
      <KivoBottomSheet
        titleHeading
        addDescriptionFont
        imageUrl={pictureAddress('kivo-app/images/choose-plan-basic.png')}
        title="You’re now on Basic Plan"
        description="Your account has been switched to Basic (Free) plan due to extended inactivity. You can still send money, track expenses, earn cash back & more. For Brella, you will need to re-subscribe."
        buttonLabel="Okay, got it"
        isButtonLoading={isSending}
        onButtonPress={acknowledge}
      />
      <Text preset="xsmall" color="grey30" align="center" pb="s4">
        Disclaimer: Brella Qualification is subject to approval.
      </Text>
    </CustomBottomSheet>
  );
}
