import { observer } from 'mobx-react-lite';
import { PlanCard } from '../../components/secure/secureFields';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useStores } from '../../stores/useStores';
import { inDollars } from '../../utils/money';
import { AccountOfCard } from './AccountOfCard';
import type { useCardAccount } from './useCardAccount';

interface SubscriptionSelectedPlanDebitCardProps {
  card: ReturnType<typeof useCardAccount>;
  vgsFieldErrors: Partial<Record<string, string>>;
}

const Label = ({ text }: { text: string }) => (
  <Text preset="medium" mt="s4" mb="s2">
    {text}
  </Text>
);

/** The form for the card that will pay for the chosen plan. */
export const SubscriptionSelectedPlanDebitCard = observer(function SubscriptionSelectedPlanDebitCard({
  card,
  vgsFieldErrors,
}: SubscriptionSelectedPlanDebitCardProps) {
  const { session, user } = useStores();
  const fees = session.selectedSubscription?.fees;
  return (
    <>
      {!!fees && (
        <Stack align="center" my="s4">
          <Text preset="large">{Number(fees) ? inDollars(fees) : fees}</Text>
          <Text preset="small" color="secondary">
            Monthly Subscription
          </Text>
        </Stack>
      )}
      <Label text="Email" />
      <Stack background="grey70" radius="br20" p="s4">
        <Text numberOfLines={1}>{user.detail?.email}</Text>
      </Stack>
      <Label text={card.accounts.length > 1 ? 'Bank Accounts' : 'Bank Account'} />
      <AccountOfCard card={card} />
      <Label text="Card Information" />
      <PlanCard vgsFieldErrors={vgsFieldErrors} />
    </>
  );
});
