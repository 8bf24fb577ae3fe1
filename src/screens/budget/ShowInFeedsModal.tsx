import { ScrollView } from 'react-native';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { useParams } from '../../hooks/useParams';
import { AlertSwitches } from './AlertSwitches';
import type { AlertParams } from './useAlertSwitches';

declare module '../../constants/routes' {
  interface ScreenParams {
    ShowInFeedsModal: AlertParams;
  }
}

/** The switches of `NotificationsAlert` in a modal. */
export default function ShowInFeedsModal() {
  const { key, alertData } = useParams<'ShowInFeedsModal'>();
  return (
    <LayoutWrapper modal title="Alerts" withSafeView>
      <ScrollView tabIndex={0}>
        <Container>
          <AlertSwitches isPlain channel={key} alertData={alertData} />
        </Container>
      </ScrollView>
    </LayoutWrapper>
  );
}
