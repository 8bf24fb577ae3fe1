import { RichAccordion } from '../../components/accordion/RichAccordion';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { ListHeading } from '../../components/list/ListHeading';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { PayWallBottomSheets } from '../../domains/plans/PayWallBottomSheets';
import { PlanOrRetry } from '../../domains/plans/PlanOrRetry';
import { usePayWall } from '../../domains/plans/usePayWall';
import type { ProtectionAlert } from '../../operations/protectionResponses';
import { refusalIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { pushAccordionEvent } from '../../telemetry/PushEvent';
import { countedSubject } from '../../utils/texts';
import { AddButton } from './AddButton';
import { alertKind } from './alertData';
import type { Kind, MonitoredItem } from './kinds';
import { MonitoredItems } from './MonitoredItems';
import { protectedData } from './protectedData';
import { useProtectHome } from './useProtectHome';

function InsuranceCard() {
  const { nav } = useServices();
  function learnMore() {
    clicked('(KA) Clicked Learn More on Protect Home Screen');
    nav.push('PostAuth', { screen: 'ProtectDetail' });
  }
  return (
    <Press onPress={learnMore} background="violet20" radius="br40" p="s5" mb="s6">
      <Stack row align="center" gap="s2" mb="s4">
        <RenderIcon url="icons/idp_verified" size={20} />
        <Text preset="body medium" color="white">
          ID theft insurance
        </Text>
      </Stack>
      <Text preset="small" color="white">
        You're insured up to
      </Text>
      <Text preset="h1" color="white">
        $1 Million
      </Text>
      <Stack row align="center" mt="s4">
        <Text preset="body medium" color="white">
          {'Learn more\u00a0'}
        </Text>
        <RenderIcon url="icons/right-arrow" size={14} tintColor="white" />
      </Stack>
    </Press>
  );
}

interface AlertsProps {
  alerts: ProtectionAlert[];
  onPress: (alert: ProtectionAlert) => void;
}

const Alerts = ({ alerts, onPress }: AlertsProps) =>
  alerts.map((alert) => {
    const { title, subtitle, iconUrl } = alertKind(alert.alertSubType);
    return (
      <FeatureListItem
        key={alert._id}
        iconUri={iconUrl}
        title={title}
        allowTitleWrap
        subtitle={subtitle}
        onPress={() => onPress(alert)}
        isChildrenWhole
        isChildrenCenter
      >
        <RenderIcon url="icons/issueIcon" size={20} label="New" />
      </FeatureListItem>
    );
  });

const reportGroup = (id: string, wasOpen: boolean) =>
  pushAccordionEvent(wasOpen ? `${id} on Protect Home` : `${id} `, wasOpen, { screenName: 'IDInsurance' });

function Group({ id, items, isFirst }: { id: Kind; items: MonitoredItem[]; isFirst: boolean }) {
  const { pageHeading, noun, iconUrl } = protectedData[id];
  return (
    <RichAccordion
      title={pageHeading}
      subTitle={`${countedSubject(items.length, noun)} being monitored`}
      iconUri={iconUrl}
      iconSize={22}
      initialExpanded={isFirst}
      onPress={(willOpen) => reportGroup(id, !willOpen)}
    >
      <Stack py="s3">
        <MonitoredItems group={id} items={items} />
      </Stack>
    </RichAccordion>
  );
}

function Missing({ id }: { id: Kind }) {
  const { pageHeading, noun, iconUrl } = protectedData[id];
  return (
    <FeatureListItem
      iconUri={iconUrl}
      title={pageHeading}
      subtitle={`No ${noun} is being monitored`}
      isChildrenWhole
      isChildrenCenter
    >
      <AddButton id={id} name={pageHeading} event={`(KA) Clicked Add ${pageHeading} on Protect Home`} />
    </FeatureListItem>
  );
}

export function IDInsurance() {
  const { nav } = useServices();
  const { summary, alerts, unseen, watched, missing, goBack, openAlert } = useProtectHome();
  const { payWall } = usePayWall('IDP');
  // Users without access see the reason only once, and no card that says that they are insured.
  const isRefused = summary.hasFailed && !!refusalIn(summary.error) && (alerts.hasFailed || !alerts.data);

  function openHistory() {
    clicked('(KA) Clicked Alert History on Protect Home Screen');
    nav.push('PostAuth', { screen: 'AllIDPAlerts' });
  }

  const findings = (
    <Stack mb="s6">
      <ListHeading title="Alerts" />
      {alerts.hasFailed && (
        <PlanOrRetry
          compact
          message="Your alerts didn’t load."
          error={alerts.error}
          onRetry={alerts.reload}
        />
      )}
      <Alerts alerts={unseen ?? []} onPress={openAlert} />
      <FeatureListItem
        iconUri="icons/alertHistory.png"
        title="Alert History"
        subtitle="Check all your previous alerts"
        onPress={openHistory}
        lastItem
      />
    </Stack>
  );

  return (
    <LayoutWrapper title="Protect" withSafeView withScroll onBackPress={goBack}>
      <PageHeading title="Protect" />
      <Container>
        {!isRefused && <InsuranceCard />}
        {summary.isLoading && (
          <>
            <FeatureListItemDimmer />
            <FeatureListItemDimmer />
          </>
        )}
        {!summary.isLoading && !isRefused && findings}
        {summary.hasFailed && (
          <PlanOrRetry
            compact={!!summary.data && !isRefused}
            message="Your protected data didn’t load."
            error={summary.error}
            onRetry={summary.reload}
          />
        )}
        {!isRefused && watched.length > 0 && (
          <Stack mb="s6">
            <ListHeading title="Your Protected Data" />
            {watched.map(({ id, items }, index) => (
              <Group key={id} id={id} items={items} isFirst={index === 0} />
            ))}
          </Stack>
        )}
        {!isRefused && missing.length > 0 && (
          <Stack mb="s6">
            <ListHeading title="Secure additional data" />
            {missing.map((id) => (
              <Missing key={id} id={id} />
            ))}
          </Stack>
        )}
      </Container>
      <PayWallBottomSheets {...payWall} />
    </LayoutWrapper>
  );
}
