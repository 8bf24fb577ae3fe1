import { FormPage } from '../../components/layout/FormPage';
import { Text } from '../../components/ui/Text';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { HeldAccount } from './HeldAccount';

declare module '../../constants/routes' {
  interface ScreenParams {
    CardStatusPending: { withdrawalLimit: number };
  }
}

/** Withdrawals are on hold until the debit card is verified. */
export default function CardStatusPending() {
  const { nav } = useServices();
  const { withdrawalLimit = 0 } = useParams<'CardStatusPending'>();
  return (
    <FormPage
      title="Withdrawal on Hold"
      subTitle={
        withdrawalLimit > 0
          ? 'Verify your card before you can withdraw'
          : 'Verify your debit card to unlock funds'
      }
      buttonLabel="Verify debit card"
      onSubmit={() => {
        clicked('(KA) Clicked Verify Debit Card on Withdrawal On Hold Screen');
        nav.push('PostAuth', { screen: 'SendBankStatement' });
      }}
    >
      <HeldAccount card={usePrimaryDebitCard()} cardSubTitle="Verification pending" sign="$ " />
      <Text color="secondary" mt="s4">
        For quick resolution, you can send us your bank statement (only PDF accepted) and we’ll verify it
        within 24 hours.
      </Text>
    </FormPage>
  );
}
