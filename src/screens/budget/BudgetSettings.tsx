import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { textStyle } from '../../constants/tokens';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { pfmSettings } from '../../operations/budget';
import type { AlertSettings } from '../../operations/budgetResponses';
import { screenHeight } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { lookUp } from '../../utils/records';
import { notificationAlertIcons } from './notificationAlertIcons';

type Channel = NonNullable<AlertSettings['pfmSettings']>[number];

/** Lists the channels for alerts, such as e-mail. Each opens its own switches. */
export default function BudgetSettings() {
  useOpened('(KA) Opened Notification Settings & Info Screen');
  const { nav } = useServices();
  // The channels reload when the user returns from their switches, which may have changed.
  const { data, hasFailed, reload } = useGraphQLInFront(pfmSettings);
  const channels = data?.getPfmSettings?.pfmSettings ?? [];

  function open({ key, name, alertTypes }: Channel) {
    clicked(`(KA) Clicked ${name} on Notification Settings Screen`);
    clicked(`(KA) Opened ${name}`);
    nav.push('PostAuth', { screen: 'NotificationsAlert', params: { key, alertData: alertTypes } });
  }

  return (
    <LayoutWrapper title="Notifications" withSafeView withScroll>
      <PageHeading title="Notifications" />
      <Container>
        {!data &&
          (hasFailed ? (
            <LoadFailed message="Your settings didn’t load." onRetry={reload} />
          ) : (
            <FeatureListItemDimmer />
          ))}
        {data && !channels.length && <NoRecords height={screenHeight - 300} />}
        {channels.map((channel) => (
          <FeatureListItem
            key={`NotificationSettings - ${channel.name}`}
            iconUri={lookUp(notificationAlertIcons, channel.key)}
            iconSize={22}
            title={channel.name}
            titleStyle={textStyle('body')}
            lastItem
            onPress={() => open(channel)}
          />
        ))}
      </Container>
    </LayoutWrapper>
  );
}
