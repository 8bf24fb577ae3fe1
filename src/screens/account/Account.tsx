import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { version } from '../../constants/build';
import { useUserData } from '../../domains/user/useUserData';
import { useOpened } from '../../hooks/useOpened';
import { useSignOut } from '../../security/useSignOut';
import { clicked } from '../../telemetry/events';
import { AccountDimmer } from './AccountDimmer';
import { OtherRows } from './OtherRows';
import { PersonalRows } from './PersonalRows';
import { PersonHead } from './PersonHead';
import { PlanRow } from './PlanRow';

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <Stack mt="s6">
    <Text preset="h4" role="heading" mb="s1">
      {title}
    </Text>
    {children}
  </Stack>
);

function Logout() {
  const { loading, signOut } = useSignOut();
  return (
    <CustomButton
      outline
      label="Logout"
      loading={loading}
      onPress={() => {
        clicked('(KA) Clicked Logout on Kivo Profile Screen');
        return signOut();
      }}
    />
  );
}

export const Account = observer(function Account() {
  useOpened('(KA) Opened Kivo Profile Screen');
  const { data, hasFailed, reload } = useUserData();
  return (
    <LayoutWrapper title="Account" withSafeView withScroll isAuthenticationFlow={false}>
      {data?.userId ? (
        <>
          <PersonHead {...data} />
          <Container>
            <Section title="Subscriptions">
              <PlanRow />
            </Section>
            <Section title="Personal information">
              <PersonalRows {...data} />
            </Section>
            <Section title="Other">
              <OtherRows />
            </Section>
          </Container>
        </>
      ) : hasFailed ? (
        <LoadFailed onRetry={reload} />
      ) : (
        <AccountDimmer />
      )}
      <Stack p="s4" gap="s4" style={{ marginTop: 'auto' }}>
        <Text preset="small" color="secondary" align="center">
          App version {version}
        </Text>
        <Logout />
      </Stack>
    </LayoutWrapper>
  );
});
