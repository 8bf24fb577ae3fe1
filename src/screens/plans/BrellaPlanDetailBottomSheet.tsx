import { type RefObject, useState } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { noteUpgradeSeen } from '../../domains/user/noteUpgradeSeen';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { openInAppBrowser } from '../../platform/browser';
import { goHome } from '../../services/goHome';
import { readUser } from '../../stores/readers';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { inDollars } from '../../utils/money';

/** For users on Plus who qualify for a higher cash advance than it includes: they confirm that they keep their plan. */
export function BrellaPlanDetailBottomSheet({
  bottomSheetModalRef,
}: {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
}) {
  const { unlockedLoanAmount, subscriptionPlan } = useObserved(readUser) ?? {};
  const data = { amountUnlocked: unlockedLoanAmount, subscriptionPlan };
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [isLoading, setIsLoading] = useState(false);

  async function onClickOkay() {
    clicked('(KA) Clicked agree & Continue on plan details screen', data);
    setIsLoading(true);
    await noteUpgradeSeen(fetch);
    setIsLoading(false);
    later(() => {
      bottomSheetModalRef.current?.dismiss();
      goHome();
    });
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[atLeast(500, '60%')]}
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      enableContentPanningGesture={false}
      positionCallback={(index) => index === 0 && opened('(KA) Opened plan details screen', data)}
      headingLarge
      imageUrl={pictureAddress('kivo-app/images/brella-plan-details.png')}
      title="Plan details"
      buttonLabel="Agree & continue"
      onButtonPress={onClickOkay}
      isButtonLoading={isLoading}
    >
      <Text color="secondary" align="center" my="s2" style={{ maxWidth: 278 }}>
        {unlockedLoanAmount ? `You’re qualified for ${inDollars(unlockedLoanAmount)}. However, in` : 'In'}
        {' plus plan you can '}
        <Text preset="medium" color="primary">
          access max up to $50
        </Text>
        {'. By continuing, you agree to the '}
        <Text
          role="link"
          color="secondary"
          underline
          onPress={() => openInAppBrowser(`${config.website}/terms`)}
        >
          terms & conditions.
        </Text>
      </Text>
    </MessageSheet>
  );
}
