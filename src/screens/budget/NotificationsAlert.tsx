import { ScrollView } from 'react-native';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { useParams } from '../../hooks/useParams';
import { lookUp } from '../../utils/records';
import { AlertSwitches } from './AlertSwitches';
import type { AlertParams } from './useAlertSwitches';

declare module '../../constants/routes' {
  interface ScreenParams {
    NotificationsAlert: AlertParams;
  }
}

const headings: Record<string, string | undefined> = {
  feed: 'Feed alerts',
  pushNotification: 'Notifications alerts',
  email: 'Email alerts',
  sms: 'SMS alerts',
};

export default function NotificationsAlert() {
  const { key = '', alertData } = useParams<'NotificationsAlert'>();
  return (
    <LayoutWrapper title="Alerts" withSafeView>
      <PageHeading title={lookUp(headings, key) ?? ''} />
      <ScrollView tabIndex={0}>
        <Container>
          <AlertSwitches channel={key} alertData={alertData} />
        </Container>
      </ScrollView>
    </LayoutWrapper>
  );
}
