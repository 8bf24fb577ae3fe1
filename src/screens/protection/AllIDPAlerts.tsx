import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { NoRecords } from '../../components/status/NoRecords';
import { PlanOrRetry } from '../../domains/plans/PlanOrRetry';
import { useMonitoredData } from '../../domains/protection/useMonitoredData';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { getIDPAlerts } from '../../operations/protection';
import type { ProtectionAlert } from '../../operations/protectionResponses';
import { screenHeight } from '../../platform/screen';
import { clicked } from '../../telemetry/events';
import { alertKind } from './alertData';
import { useOpenAlert } from './useOpenAlert';

function Alert(alert: ProtectionAlert) {
  const open = useOpenAlert();
  const { title, subtitle, iconUrl } = alertKind(alert.alertSubType);
  return (
    <FeatureListItem
      iconUri={iconUrl}
      iconSize={20}
      title={title}
      allowTitleWrap
      subtitle={subtitle}
      onPress={() => {
        clicked(`(KA) Clicked ${title} on All Alerts Details Screen`);
        open(alert);
      }}
    />
  );
}

interface AllIDPAlertsParams {
  /** Also lists new alerts. For users who come from the feed and haven't seen them on Protect's home screen. */
  withNew?: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    AllIDPAlerts: AllIDPAlertsParams;
  }
}

/** Lists the alerts that the user has already opened. New ones are on Protect's home screen. */
export function AllIDPAlerts() {
  const { withNew = false } = useParams<'AllIDPAlerts'>();
  const { data, isLoading, hasFailed, error, reload } = useMonitoredData(getIDPAlerts);
  const alerts = data?.getIDPAlerts;
  const shown = alerts?.filter(({ seen }) => seen || withNew);
  useOpened('(KA) Opened All Alerts Details Screen');
  return (
    <LayoutWrapper title="All Alerts" withSafeView withScroll>
      <PageHeading title="All Alerts" />
      <Container>
        {isLoading && <FeatureListItemDimmer />}
        {hasFailed && (
          <PlanOrRetry compact={!!data} message="Your alerts didn’t load." error={error} onRetry={reload} />
        )}
        {!!data && !shown?.length && (
          <NoRecords
            message={alerts?.length ? 'Alerts that you have opened are kept here' : 'No Alerts Found'}
            height={screenHeight - 300}
          />
        )}
        {shown?.map((alert) => (
          <Alert key={alert._id} {...alert} />
        ))}
      </Container>
    </LayoutWrapper>
  );
}
