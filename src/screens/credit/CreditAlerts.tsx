import { RichAccordion } from '../../components/accordion/RichAccordion';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { CreditAlertInfoItem } from '../../components/list/CreditAlertInfoItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { NoRecords } from '../../components/status/NoRecords';
import { Stack } from '../../components/ui/Stack';
import { PlanOrRetry } from '../../domains/plans/PlanOrRetry';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useReported } from '../../hooks/useOpened';
import { getCreditAlerts } from '../../operations/credit';
import type { CreditAlert } from '../../operations/creditResponses';
import { screenHeight } from '../../platform/screen';
import { pushAccordionEvent } from '../../telemetry/PushEvent';
import { formatDateToMMMDDYYYY } from '../../utils/dates';
import { formatCamelCaseToTitleText } from '../../utils/texts';
import { CreditMonitorBanner } from './CreditMonitorBanner';

function AlertRow({ alert, isLast }: { alert: CreditAlert; isLast: boolean }) {
  const details = Object.entries(alert.alertDetails ?? {});
  return (
    <RichAccordion
      hideIcon
      initialExpanded={false}
      title={formatCamelCaseToTitleText(alert.alertType ?? 'alert')}
      subTitle={formatDateToMMMDDYYYY(alert.createdAt) ?? undefined}
      lastItem={isLast}
      onPress={(willOpen) => pushAccordionEvent('Credit', !willOpen)}
    >
      {details.map(([name, value], index) => (
        <CreditAlertInfoItem
          key={name}
          title={formatCamelCaseToTitleText(name)}
          value={typeof value === 'string' ? value : ''}
          lastItem={index === details.length - 1}
        />
      ))}
    </RichAccordion>
  );
}

export function CreditAlerts() {
  useReported('opened', '(KA) Opened Credit Alerts');
  const { data, hasFailed, error, reload } = useGraphQL(getCreditAlerts);
  const alerts = data?.getCreditAlerts ?? [];
  return (
    <LayoutWrapper title="Credit Alerts" withSafeView withScroll>
      <PageHeading title="Credit Alerts" />
      <Container>
        <CreditMonitorBanner bgColor="#EEFFF3" />
        <Stack mt="s4">
          {!data && !hasFailed && <FeatureListItemDimmer />}
          {!data && hasFailed && (
            <PlanOrRetry message="Your alerts didn’t load." error={error} onRetry={reload} />
          )}
          {!!data && !alerts.length && (
            <NoRecords message="No Alerts Found" height={Math.max(240, screenHeight - 400)} />
          )}
          {alerts.map((alert, index) => (
            <AlertRow key={index} alert={alert} isLast={index === alerts.length - 1} />
          ))}
        </Stack>
      </Container>
    </LayoutWrapper>
  );
}
