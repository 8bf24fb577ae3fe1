import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { CustomButton } from '../../components/button/CustomButton';
import { Box } from '../../components/skeleton/Box';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { NO_RESPONSE } from '../../constants/messages';
import type { Color } from '../../constants/tokens';
import { calculateDebtToIncomeRatio } from '../../operations/credit';
import { problemIn } from '../../services/problemIn';
import { stores } from '../../stores/stores';
import { clicked, entered } from '../../telemetry/events';
import { DigitsField } from './DigitsField';
import { barsOf, ratingOf } from './debts';
import { useCalculation } from './useCalculation';

const Bar = ({ label, height, color }: { label: string; height: number; color: Color }) => (
  <Stack align="center" justify="end">
    <Stack
      width={44}
      height={height}
      background={color}
      style={{ borderTopLeftRadius: 6, borderTopRightRadius: 6 }}
    />
    <Text preset="small" mt="s1">
      {label}
    </Text>
  </Stack>
);

interface Ratio {
  percent: number;
  income: number;
}

function Result({ percent, income, debt }: Ratio & { debt: number }) {
  const [word, color] = ratingOf(percent);
  const [debtBar, incomeBar] = barsOf(debt, income);
  return (
    <Stack row align="center" gap="s5" p="s5" radius="br40" background="#F0FDF4" style={{ minHeight: 174 }}>
      <Stack row align="end" gap="s3" height={126}>
        <Bar label="Debt" height={debtBar} color="yellow30" />
        <Bar label="Income" height={incomeBar} color="#8BB956" />
      </Stack>
      <Stack shrink role="status">
        <Text>{word}</Text>
        <Text preset="large" color={color} numberOfLines={1} adjustsFontSizeToFit>
          {percent.toFixed(2)}%
        </Text>
        <Text preset="small" color="secondary">
          Debt to income ratio
        </Text>
      </Stack>
    </Stack>
  );
}

export function DebtToIncome({ monthlyDebt }: { monthlyDebt: number }) {
  const [income, setIncome] = useState('');
  const { isBusy, result, problem, calculate } = useCalculation<Ratio>();
  const debt = 12 * monthlyDebt;
  const data = { CalculateDebitToIncomeRatio: income };

  async function fetchDebtToIncomeRatio() {
    const amount = Number(income);
    clicked('(KA) Clicked Calculate Debt analysis', data);
    await calculate(async () => {
      const variables = { input: { amount, monthlyDebtPayments: debt } };
      const { idToken: token } = stores.session;
      // Unlike `useGraphQLFetch`, `graphQLFetcher` doesn't sign the user out when the token has expired.
      const response = await graphQLFetcher(calculateDebtToIncomeRatio, { variables, token });
      const ratio = dataOf(response)?.calculateDebtToIncomeRatio || undefined;
      // The backend may send a text that ends in "%".
      const percent = Number.parseFloat(String(ratio?.data));
      if (ratio?.success && !Number.isNaN(percent)) return { result: { percent, income: amount } };
      return { problem: problemIn(response) ?? NO_RESPONSE };
    });
  }

  return (
    <Stack mt="s6">
      <DigitsField
        label="Calculate debt to income ratio"
        placeholder="Enter annual gross income"
        value={income}
        onChange={setIncome}
        onLeave={() => entered('(KA) Entered Calculate debit to income ratio', data)}
      />
      <CustomButton
        label="Calculate"
        mt="s4"
        loading={isBusy}
        disabled={!income}
        onPress={fetchDebtToIncomeRatio}
      />
      <ErrorMessage message={problem} />
      {!!result && (
        <Stack mt="s6">
          <Text preset="h3" role="heading" mb="s3">
            Result
          </Text>
          {isBusy ? <Box height={174} marginBottom={0} /> : <Result {...result} debt={debt} />}
        </Stack>
      )}
    </Stack>
  );
}
