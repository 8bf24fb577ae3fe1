import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { FeatureListItemDimmer } from '../../components/skeleton/dimmers';
import { LoadFailed } from '../../components/status/LoadFailed';
import { useResult } from '../../components/toast/useResult';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Picker } from '../../components/ui/Picker';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { checkMovement } from '../../domains/wallet/checkMovement';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getLateFeesWaiverQuery, submitLateFeeWaiverMutation } from '../../operations/advance';
import { useServices } from '../../services/useServices';
import { DueListItems } from './DueListItems';
import { readLateFees, totalOf } from './lateFees';

const UNREADABLE = 'We couldn’t read what you owe. Please try again later.';

export default function WaiveLateFees() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const showResult = useResult();
  const { move, isMoving, notice } = useMoneyMovement();
  const { data, isLoading, hasFailed, reload } = useGraphQL(getLateFeesWaiverQuery);
  const [chosen, setChosen] = useState<string>();
  const [reason, setReason] = useState<string | null>(null);
  const [problem, setProblem] = useState<string>();

  const { feeWaiverCategories = [], lateFees = [] } = data?.getLateFeeWaiverCategories ?? {};
  const category = chosen ?? feeWaiverCategories[0];
  const isOther = category === 'Other';
  const fees = readLateFees(lateFees);
  const isUnreadable = fees.length < lateFees.length;

  async function request() {
    setProblem(undefined);
    const outcome = await move({
      lock: 'none',
      send: async () => {
        const input = { amount: totalOf(fees), reason, category };
        return checkMovement(await fetch(submitLateFeeWaiverMutation, { variables: { input } }));
      },
    });
    if (outcome.kind === 'refused') {
      const { message } = outcome;
      showResult(() => setProblem(message), { type: 'error', message });
    }
    // The fees may have been waived after all, or from another phone. The reloaded list shows what is left.
    if (outcome.kind === 'refused' || outcome.kind === 'unknown') await reload();
    if (outcome.kind !== 'done') return;
    function openDues() {
      nav.pop();
      nav.replace('PostAuth', { screen: 'DuesDetail' });
    }
    showResult(openDues, { type: 'success', message: 'Your late fee waiver was requested.' });
  }

  return (
    <FormPage
      title="Waive Late Fees"
      subTitle="We understand that financial hardships are difficult. During these uncertain times, we want to help and support you to overcome these issues."
      footer={<ErrorMessage message={notice ?? problem ?? (isUnreadable ? UNREADABLE : undefined)} />}
      buttonLabel="Request late fee waiver"
      isLoading={isMoving}
      disabled={!data || isUnreadable || (isOther && !reason)}
      onSubmit={request}
    >
      {isLoading && <FeatureListItemDimmer />}
      {hasFailed && !data && <LoadFailed onRetry={reload} />}
      {data && (
        <>
          {fees.length > 0 && (
            <Text preset="semiBold">Late Fee Relief: Enjoy a Waiver on Your Overdue Payments</Text>
          )}
          <DueListItems dues={fees} />
          <Text preset="semiBold" mt="s4" mb="s3">
            Tell us about your hardship
          </Text>
          <Picker
            options={feeWaiverCategories.map((text) => ({ value: text, label: text }))}
            value={category}
            onChange={setChosen}
            placeholder="Select..."
          />
          {isOther && (
            <TextField
              multiline
              boxHeight={150}
              placeholder="Type a here to share a few details about your financial situation and why do you need the waiver"
              value={reason ?? ''}
              onChangeText={setReason}
            />
          )}
        </>
      )}
    </FormPage>
  );
}
