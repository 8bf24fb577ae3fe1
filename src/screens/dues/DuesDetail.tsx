import { useState } from 'react';
import { Accordion } from '../../components/accordion/Accordion';
import { FormPage } from '../../components/layout/FormPage';
import { SettingsDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { NoRecords } from '../../components/status/NoRecords';
import { showToast } from '../../components/toast/showToast';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { colorValue } from '../../constants/tokens';
import { topUpByCard } from '../../domains/payments/cardTopUp';
import { useCardPageCheck } from '../../domains/payments/useCardPageCheck';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useOpened } from '../../hooks/useOpened';
import type { DuesCategory } from '../../operations/walletResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { opened } from '../../telemetry/events';
import { currencyFormatted, toCents } from '../../utils/money';
import { DueListItems } from './DueListItems';

const FEES = 'Subscription dues';

const Category = ({ categoryName, amount, data, mayWaive }: DuesCategory & { mayWaive: boolean }) => {
  const { nav } = useServices();
  return (
    <Accordion
      isFlexRow
      headerContentWidth="90%"
      headerStyle={{ borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
      header={
        <Stack row fill justify="between" gap="s2">
          <Text preset="h4" shrink>
            {categoryName}
          </Text>
          <Text preset="h4">{currencyFormatted(amount)}</Text>
        </Stack>
      }
    >
      <DueListItems dues={data} />
      {mayWaive && categoryName === FEES && (
        <Press
          onPress={() => nav.push('PostAuth', { screen: 'WaiveLateFees' })}
          center
          height={48}
          radius="br100"
          border="grey50"
        >
          <Text preset="heading">Waive late fees</Text>
        </Press>
      )}
    </Accordion>
  );
};

export default function DuesDetail() {
  useOpened('(KA) Opened Dues Screen');
  const { move, isMoving, notice } = useMoneyMovement();
  const checkCardPage = useCardPageCheck();
  /** While this screen's own card page opens, the notice about an open payment must not appear. */
  const [isCardPageOpen, setIsCardPageOpen] = useState(false);
  const {
    pendingDues = 0,
    lateFeeAmount,
    fundSummaryResp,
    isFundsLoading,
    hasFailed,
    reload,
  } = usePendingDues();
  const summary = fundSummaryResp?.fundsSummary;
  const { duesData, isLateFeeWaiverAllowed } = summary ?? {};
  const mayWaive = lateFeeAmount !== 0 && isLateFeeWaiverAllowed === true;

  async function pay() {
    opened('(KA) Clicked Pay on Dues screen', { dueAmount: String(pendingDues), paymentMethod: 'Other' });
    const outcome = await move({
      lock: 'duesDetail',
      send: async () => {
        const problem = await checkCardPage(() =>
          toCents(stores.user.fundsSummary?.duesData?.amount) === toCents(pendingDues)
            ? undefined
            : 'Your dues have changed.',
        );
        if (problem) return { kind: 'refused', message: problem };
        // The movement lasts until the card page closes. Otherwise a link could open these dues again on top of it, and
        // the user could pay them on two card pages. The result is shown by the card page.
        setIsCardPageOpen(true);
        await topUpByCard({ comingFrom: 'Return Funds', depositAmount: pendingDues });
        setIsCardPageOpen(false);
        return { kind: 'notSent' };
      },
    });
    if (outcome.kind === 'refused') showToast({ type: 'error', message: outcome.message });
  }

  return (
    <FormPage
      title="Your dues"
      subTitle="Funds will be deducted automatically at the next arrival of cash in your linked account(s)."
      footer={!isCardPageOpen && notice && <ErrorMessage message={notice} />}
      buttonLabel={pendingDues > 0 ? `Pay Total ${currencyFormatted(pendingDues)}` : undefined}
      isLoading={isMoving}
      onSubmit={pay}
    >
      {isFundsLoading && (
        <Stack mx={-16}>
          <SettingsDimmer />
        </Stack>
      )}
      {hasFailed && !summary && <LoadFailed message="Your dues didn’t load." onRetry={reload} />}
      {summary && !duesData?.data?.length && <NoRecords height={320} message="You have no dues" />}
      {duesData?.data?.map((category) => (
        <Category key={category.categoryName} {...category} mayWaive={mayWaive} />
      ))}
    </FormPage>
  );
}
