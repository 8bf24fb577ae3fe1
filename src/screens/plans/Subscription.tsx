import type { ReactNode } from 'react';
import { Divider } from '../../components/layout/Divider';
import { FormPage } from '../../components/layout/FormPage';
import { SettingsDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import type { SubscriptionType } from '../../constants/enums';
import { planOf } from '../../domains/plans/planOf';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import type { Membership } from '../../operations/planResponses';
import { getSubscriptionQuery } from '../../operations/plans';
import { openLink } from '../../services/openLink';
import { clicked } from '../../telemetry/events';
import { formatDateToDDMMMYYYY } from '../../utils/dates';
import { inDollars } from '../../utils/money';
import { capitalizeFirstLetter } from '../../utils/texts';
import { SubscriptionPlanFeatures } from './SubscriptionPlanFeatures';

const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <>
    <Stack row align="center" justify="between" gap="s4" py="s2">
      <Text preset="h4">{label}</Text>
      <Stack row align="center" gap="s2" shrink>
        {children}
      </Stack>
    </Stack>
    <Divider />
  </>
);
const Value = ({ text }: { text: string }) => <Text color="secondary">{text}</Text>;

function Status({ status, subscriptionFees, nextPaymentDate }: NonNullable<Membership['subscription']>) {
  const isActive = status === 'ACTIVE';
  return (
    <>
      <Row label="Status">
        <Stack size={8} radius="br100" background={isActive ? 'green40' : 'red40'} />
        <Value text={isActive ? 'Active' : 'Inactive'} />
      </Row>
      <Row label="Plan">
        <Value text={subscriptionFees ? `${inDollars(subscriptionFees)}/month` : 'NA'} />
      </Row>
      <Row label="Next renewal">
        <Value text={formatDateToDDMMMYYYY(nextPaymentDate) ?? 'NA'} />
      </Row>
    </>
  );
}

const page = `${config.website}/app`.replace(/^https?:\/\//, '');
const siteName = capitalizeFirstLetter(page.replace(/^www\.|\/.*/g, ''));

function Manage() {
  function open() {
    clicked(`(KA) Clicked ${siteName} on Subscription Details`);
    return openLink(`${config.website}/app`);
  }
  return (
    <Stack my="s4" gap="s2">
      <Text preset="h4" role="heading">
        Manage subscription
      </Text>
      <Text color="secondary">
        To modify the plan or to cancel your subscription, please visit the website:
      </Text>
      <Text role="link" color="secondary" underline onPress={open}>
        {page}
      </Text>
    </Stack>
  );
}

/** The user's current plan. It can only be changed or cancelled on the website. */
export default function Subscription() {
  useOpened('(KA) Opened Active Subscription Screen');
  const { data: user } = useUserData();
  const { data, isLoading, hasFailed, reload } = useGraphQLInFront(getSubscriptionQuery);
  const plan = planOf(user?.subscriptionPlan);
  return (
    <FormPage title="Subscription">
      {isLoading && (
        <Stack mx={-16}>
          <SettingsDimmer />
        </Stack>
      )}
      {hasFailed && !data && <LoadFailed onRetry={reload} />}
      {data && (
        <>
          <Status {...data.manageSubscription?.subscription} />
          <Manage />
          {plan && (
            <>
              <Text preset="h4" role="heading" my="s4">
                Your plan includes
              </Text>
              <SubscriptionPlanFeatures subscription={plan.id as SubscriptionType} isCurrentPlan />
            </>
          )}
        </>
      )}
    </FormPage>
  );
}
