import { ScrollView } from 'react-native';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { DisplayMoney } from '../../domains/wallet/DisplayMoney';
import { useServices } from '../../services/useServices';
import { AvailabilityHint } from './AvailabilityHint';
import { CashHistory } from './CashHistory';
import { isHeldBack } from './isHeldBack';
import { useAvailableCash } from './useAvailableCash';

interface LargeButtonProps {
  label: string;
  disabled: boolean;
  onPress: () => void;
}

const LargeButton = ({ label, disabled, onPress }: LargeButtonProps) => (
  <Press
    disabled={disabled}
    onPress={onPress}
    center
    height={56}
    radius="br100"
    background={disabled ? 'white' : 'primary'}
    style={{ flexGrow: 1, flexBasis: 0, maxWidth: '48%' }}
  >
    <Text preset="h4" color={disabled ? 'grey30' : 'white'}>
      {label}
    </Text>
  </Press>
);

export default function GetCash() {
  const { nav } = useServices();
  const cash = useAvailableCash();

  function withdraw() {
    if (cash.summary && !isHeldBack(cash.summary)) nav.push('PostAuth', { screen: 'DisbursalOptions' });
  }

  return (
    <LayoutWrapper title="Get cash" withSafeView background="kivoGreenLight">
      <ScrollView tabIndex={0} contentContainerStyle={{ flexGrow: 1 }} showsVerticalScrollIndicator={false}>
        <Stack background="kivoGreenLight" pb="s6">
          <PageHeading title="Get cash" />
          <Container>
            {cash.hasFailed ? (
              <LoadFailed compact message="Your balance didn’t load." onRetry={cash.reload} />
            ) : (
              <>
                <DisplayMoney value={cash.available} loading={cash.isLoading} />
                <Text color="secondary">Available to withdraw</Text>
                <AvailabilityHint cash={cash} />
              </>
            )}
            <Stack row gap="s4" mt="s6">
              <LargeButton label="Withdraw" disabled={!cash.canWithdraw} onPress={withdraw} />
              <LargeButton
                label="Return"
                disabled={!cash.pendingDues}
                onPress={() => nav.push('PostAuth', { screen: 'DuesDetail' })}
              />
            </Stack>
          </Container>
        </Stack>
        <Stack background="white" fill py="s4">
          <Container>
            <CashHistory cash={cash} />
          </Container>
        </Stack>
      </ScrollView>
    </LayoutWrapper>
  );
}
