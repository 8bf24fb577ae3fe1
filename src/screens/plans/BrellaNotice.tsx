import type { RefObject } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { SubscriptionType } from '../../constants/enums';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { type Chooser, isNotEnabled, isWaitlisted } from './choice';

interface BrellaNoticeProps {
  bottomSheetModalRef: RefObject<SheetHandle | null>;
  chooser: Chooser;
  plan: string;
  onAgree: () => unknown;
}

const WITHOUT_REFUND = 'Also, subscribing means that you will not be eligible for any refunds.';

export function noticeText(isHeldBack: boolean, unlocked: number): string {
  if (!isHeldBack)
    return `You are currently not eligible for Brella™. If you choose to subscribe, you won't have access to  Brella™. ${WITHOUT_REFUND} `;
  const qualifiedFor = unlocked ? `You’re qualified for ${inDollars(unlocked)}. However, ` : '';
  return `${qualifiedFor}Brella™ is not enabled for you. We’ll notify you once it becomes available. If you choose to subscribe, you won't have access to Brella™. ${WITHOUT_REFUND}`;
}

/** Shown before a subscription if the user won't get the cash advance with the plan. */
export function BrellaNotice({ bottomSheetModalRef, chooser, plan, onAgree }: BrellaNoticeProps) {
  const { nav } = useServices();
  const isHeldBack = isNotEnabled(chooser);
  const share = plan === SubscriptionType.BASIC ? '58%' : isHeldBack ? '60%' : '55%';
  const side = screenWidth * 0.35;

  function learnMore() {
    clicked('(KA) Clicked learn more on plan details screen');
    bottomSheetModalRef.current?.dismiss();
    if (isHeldBack) {
      const params = { screen: 'WaitListState', fromChoosePlan: true } as const;
      nav.push('Loose', { screen: 'Feedbacks', params });
    } else nav.push('PostAuth', { screen: 'CheatSheet', params: { returnScreen: 'none' } });
  }

  return (
    <MessageSheet
      bottomSheetModalRef={bottomSheetModalRef}
      snapPoints={[atLeast(530, share)]}
      enablePanDownToClose={false}
      enableHandlePanningGesture={false}
      imageUrl={pictureAddress('kivo-app/images/paid-brella.png')}
      imageSize={{ width: side, height: side }}
      title="Update regarding Brella™"
      description={noticeText(isHeldBack, chooser.advance.unlocked)}
      buttonLabel="Agree & Continue"
      onButtonPress={() => {
        clicked('(KA) Clicked agree & continue on plan details screen', { selectedPlan: plan });
        return onAgree();
      }}
      linkLabel={isHeldBack || isWaitlisted(chooser) ? 'Learn more' : undefined}
      onLinkPress={learnMore}
    />
  );
}
