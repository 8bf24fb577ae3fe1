import { type RefObject, useRef, useState } from 'react';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import type { SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { MessageSheet } from '../../components/sheet/MessageSheet';
import { atLeast } from '../../components/sheet/positions';
import { showToast } from '../../components/toast/showToast';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { ProcessFlow } from '../../constants/enums';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { markPayWallFeatureAsExploredMutation } from '../../operations/user';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { payWallKey } from './payWallRule';

export const PaywallBottomSheetType = {
  PFM: 'PFM',
  CreditMonitoring: 'CreditMonitoring',
  Feed: 'Feed',
  IDP: 'IDP',
} as const;
export type PaywallBottomSheetType = (typeof PaywallBottomSheetType)[keyof typeof PaywallBottomSheetType];

/** The first picture is for the time of the free trial, the second for afterwards. */
const pictures: Record<PaywallBottomSheetType, readonly [running: string, ended: string]> = {
  PFM: ['paywall_plans_PFM', 'paywall_plans_PFM_with_lock'],
  CreditMonitoring: ['paywall_plans_Credit_Monitor', 'paywall_plans_Credit_Monitor_with_lock'],
  Feed: ['paywall_plans_FEED', 'paywall_plans_FEEDwith_lock'],
  IDP: ['paywall_plans_IDP', 'paywall_plans_IDP_with_lock'],
};
const planPicture = { width: 198, height: 163 } as const;

/** A sheet takes this long to close. The next one opens after that. */
const PAUSE_MS = 300;

interface ThumbProps {
  label: string;
  icon: string;
  onPress: () => void;
}

function Thumb({ label, icon, onPress }: ThumbProps) {
  const [isHeld, setIsHeld] = useState(false);
  return (
    <Press
      label={label}
      onPress={onPress}
      onPressIn={() => setIsHeld(true)}
      onPressOut={() => setIsHeld(false)}
      size={80}
      center
      radius="br100"
      border="grey60"
      background={isHeld ? 'black' : 'white'}
    >
      <RenderIcon url={icon} size={30} tintColor={isHeld ? 'white' : 'black'} />
    </Press>
  );
}

export interface PayWallBottomSheetsProps {
  /** Asks whether the user likes the feature, during the free trial. */
  paywallBottomSheetsRef: RefObject<SheetHandle | null>;
  /** Offers a plan, after the free trial. */
  paywallUpgradeBottomSheetsRef: RefObject<SheetHandle | null>;
  type: PaywallBottomSheetType;
  /** For example "Mar 05". */
  freeTrialEndDate?: string;
}

/** The sheets that a premium feature shows because of the free trial. They close only by their own buttons. */
export function PayWallBottomSheets({
  paywallBottomSheetsRef: question,
  paywallUpgradeBottomSheetsRef: upgrade,
  type,
  freeTrialEndDate = '',
}: PayWallBottomSheetsProps) {
  const { nav } = useServices();
  const liked = useRef<SheetHandle>(null);
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const report = (action: `(KA) ${string}`) => clicked(action, { screenName: type });

  function closeAll() {
    for (const sheet of [question, liked, upgrade]) sheet.current?.dismiss();
  }

  /** After either thumb this feature never asks again, and the others not until the next sign-in. */
  function endQuestion(next: () => void) {
    question.current?.dismiss();
    stores.session.setIsPayWallExperiencedAnyFeature(true);
    void fetch(markPayWallFeatureAsExploredMutation, {
      variables: { input: { featureName: payWallKey(type) } },
    });
    later(next, PAUSE_MS);
  }

  function like() {
    report(`(KA) Clicked Liked on enjoying this feature ${type}`);
    report(`(KA) Opened We're glad that you liked it ${type}`);
    endQuestion(() => liked.current?.present());
  }

  function dislike() {
    report(`(KA) Clicked Disliked on enjoying this feature ${type}`);
    endQuestion(() => {
      closeAll();
      showToast({ type: 'success', message: 'Thanks for your feedback.' });
    });
  }

  function viewPlans(action: `(KA) ${string}`) {
    report(`${action} ${type}`);
    closeAll();
    stores.global.setFlow(ProcessFlow.DIRECT_SUBSCRIBE);
    nav.push('PostAuth', { screen: 'ChoosePlan' });
  }

  function continueForFree() {
    const action = `(KA) Clicked continue for free till ${freeTrialEndDate} date` as const;
    PushEvent({ category: 'clicked', action, label: `${action} `, additionalData: { screenName: type } });
    closeAll();
  }

  const locked = {
    enablePanDownToClose: false,
    enableHandlePanningGesture: false,
    enableContentPanningGesture: false,
  };
  const [running, ended] = pictures[type].map((name) => pictureAddress(`kivo-app/images/${name}`));

  return (
    <>
      <MessageSheet
        {...locked}
        bottomSheetModalRef={question}
        snapPoints={[atLeast(470, '50%')]}
        imageUrl={pictureAddress('kivo-app/images/like_dislike_banner_image.png')}
        imageSize={{ width: 200, height: 200 }}
        title="Enjoying this feature?"
      >
        <Stack row gap="s8" mt="s5" mb="s2">
          <Thumb label="Thumbs up" icon="icons/like_thumbs_up.png" onPress={like} />
          <Thumb label="Thumbs down" icon="icons/like_thumbs_down.png" onPress={dislike} />
        </Stack>
      </MessageSheet>
      <MessageSheet
        {...locked}
        bottomSheetModalRef={liked}
        snapPoints={[atLeast(500, '58%')]}
        imageUrl={running}
        imageSize={planPicture}
        title="We’re glad that you liked it"
        description={`This is available for free till ${freeTrialEndDate}. If you want to continue using it, please subscribe to Kivo.`}
        buttonLabel="View plans"
        onButtonPress={() => viewPlans("(KA) Clicked View plans on We're glad that you liked it")}
        linkLabel={`Continue for free till ${freeTrialEndDate}`}
        onLinkPress={continueForFree}
      />
      <MessageSheet
        {...locked}
        bottomSheetModalRef={upgrade}
        snapPoints={[atLeast(460, '58%')]}
        imageUrl={ended}
        imageSize={planPicture}
        title="Upgrade plan to access"
        description="To use this feature, you'll need Kivo Subscription. Select a plan and subscribe to access."
        buttonLabel="View plans"
        onButtonPress={() => viewPlans('(KA) Clicked view plans on upgrade plan to access screen')}
      />
    </>
  );
}
