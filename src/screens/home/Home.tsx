import { observer } from 'mobx-react-lite';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Text } from '../../components/ui/Text';
import { useUserData } from '../../domains/user/useUserData';
import { useHomeArrival } from './useHomeArrival';

function Home() {
  useHomeArrival();
  const { data, isLoading, hasFailed, reload } = useUserData();
  const name = data?.firstName;
  return (
    <LayoutWrapper
      title={name ? `Hi, ${name}` : 'Kivo'}
      withSafeView
      landingPage
      loading={isLoading && !name}
    >
      <Container>
        {hasFailed && !name ? (
          <LoadFailed onRetry={reload} />
        ) : (
          <Text color="secondary" mt="s6">
            This page is not built yet.
          </Text>
        )}
      </Container>
    </LayoutWrapper>
  );
}

export default observer(Home);
