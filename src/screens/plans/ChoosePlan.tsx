import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { TextButton } from '../../components/button/TextButton';
import { HelpSvgImage } from '../../components/icons/svgImages';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { BackButton } from '../../components/layout/BackButton';
import { HeaderControl } from '../../components/layout/HeaderControl';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { TabBar } from '../../components/tabs/TabBar';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { MixpanelFlow, ProcessFlow, SubscriptionType } from '../../constants/enums';
import { screenWidth } from '../../platform/screen';
import { goHome } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { BrellaNotice } from './BrellaNotice';
import { BrellaPlanDetailBottomSheet } from './BrellaPlanDetailBottomSheet';
import { buttonLabel, feeText } from './choice';
import { PlanPages } from './PlanPages';
import { AllowPushNotificationAlert } from './SubscribeAlert';
import { ChoosePlanDimmer } from './SubscriptionPlanFeatures';
import { type SelectedPlan, useSelectedPlan } from './useSelectedPlan';
import { useSubscribePath } from './useSubscribePath';

const { NEW_BANK_ACCOUNT_ONBOARDING } = ProcessFlow;

function Controls({ chooser, report, onClose }: SelectedPlan & { onClose: () => void }) {
  const { nav } = useServices();
  return (
    <Stack row justify="between" height={56}>
      {chooser.params.isOnboarding ? <Stack /> : <BackButton icon="close" onPress={onClose} />}
      <HeaderControl
        label="Help"
        onPress={() => {
          report('(KA) Clicked Help in Available Plans screen');
          nav.push('Loose', { screen: 'HelpAndSupport' });
        }}
      >
        {HelpSvgImage('primary', 24)}
      </HeaderControl>
    </Stack>
  );
}

function Picture({ chooser }: SelectedPlan) {
  const { user, advance } = chooser;
  const isFormerBasic = advance.isWaitListUpgrade && user?.subscriptionPlan === 'small';
  const picture = isFormerBasic ? 'Choose_Upgrade_Plan' : 'Available_Plans';
  return (
    <CustomImage
      source={pictureAddress(`kivo-app/images/${picture}`)}
      style={{ width: screenWidth, height: screenWidth * 0.6 }}
    />
  );
}

function MostPopular({ plans }: SelectedPlan) {
  const plusIndex = plans.findIndex(({ id }) => id === SubscriptionType.PLUS);
  if (plusIndex < 0) return null;
  return (
    <Stack row>
      <Stack style={{ flex: plusIndex }} />
      <Stack row center gap="s1" py="s2" style={{ flex: 1 }}>
        <RenderIcon url="icons/arrow-curved-top" size={16} />
        <Text preset="xsmall medium" color="secondary" numberOfLines={1}>
          Most Popular
        </Text>
      </Stack>
      <Stack style={{ flex: plans.length - plusIndex - 1 }} />
    </Stack>
  );
}

export default function ChoosePlan() {
  const { nav } = useServices();
  const { global } = stores;
  const selected = useSelectedPlan();
  const { chooser, flow, plans, planIndex, plan, isLoading, hasFailed, report } = selected;
  const path = useSubscribePath(selected);
  const { isOnboarding } = chooser.params;
  const isSigningUp = flow === NEW_BANK_ACCOUNT_ONBOARDING;

  useEffect(() => {
    if (isOnboarding) global.setFlow(NEW_BANK_ACCOUNT_ONBOARDING);
  });

  const chooseTag = () => nav.push('Loose', { screen: 'Username' });

  function close() {
    report(
      chooser.advance.isWaitListUpgrade
        ? '(KA) Clicked Close on Subscription screen'
        : '(KA) Clicked Close on Available Plans Screen',
    );
    if (isSigningUp) chooseTag();
    else nav.pop();
  }

  function remindLater() {
    global.setMixpanelFlow(MixpanelFlow.NOT_SUBSCRIBED_USER);
    report('(KA) Clicked Remind Later on Available Plans Screen');
    if (chooser.user?.varnHandle) return goHome();
    nav.instead('Loose', { screen: 'Username' });
  }

  function continueWithoutSubscription() {
    path.hideAlert();
    if (!isSigningUp) return;
    global.setMixpanelFlow(MixpanelFlow.NOT_SUBSCRIBED_USER);
    chooseTag();
  }

  const isOffered = !!plan && !hasFailed;
  const controls = <Controls {...selected} onClose={close} />;
  return (
    <LayoutWrapper withSafeView>
      {isLoading || hasFailed ? (
        <>
          {controls}
          {isLoading ? <ChoosePlanDimmer /> : <LoadFailed onRetry={selected.reload} />}
        </>
      ) : (
        <ScrollView
          bounces={false}
          stickyHeaderIndices={[1]}
          tabIndex={0}
          showsVerticalScrollIndicator={false}
        >
          <Stack>
            <Picture {...selected} />
            <Stack pin="top">{controls}</Stack>
          </Stack>
          <Stack background="white">
            <TabBar
              labels={plans.map((one) => [one.name, `(${feeText(one)})`].filter(Boolean).join(' '))}
              current={planIndex}
              onChange={selected.select}
            />
          </Stack>
          <MostPopular {...selected} />
          <PlanPages plans={plans} current={planIndex} onChange={selected.select} />
        </ScrollView>
      )}
      {(isOffered || isSigningUp || !!path.outcomeMessage) && (
        <StickyFooter>
          <ErrorMessage message={path.outcomeMessage} />
          {isOffered && (
            <CustomButton
              label={buttonLabel(plan, chooser)}
              loading={isLoading || path.isBusy}
              onPress={path.press}
            />
          )}
          {isSigningUp && <TextButton label="Remind me later" onPress={remindLater} />}
        </StickyFooter>
      )}
      {path.isAlertShown && (
        <AllowPushNotificationAlert
          allowNotification={path.allowNotification}
          continueWithoutSubscription={continueWithoutSubscription}
        />
      )}
      {!!plan && (
        <BrellaNotice
          bottomSheetModalRef={path.brellaNotice}
          chooser={chooser}
          plan={plan.id}
          onAgree={path.agree}
        />
      )}
      <BrellaPlanDetailBottomSheet bottomSheetModalRef={path.planDetails} />
    </LayoutWrapper>
  );
}
