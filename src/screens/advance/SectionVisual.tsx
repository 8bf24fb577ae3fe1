import type { ReactNode } from 'react';
import { BarChart } from '../../components/charts/BarChart';
import { BarChartStacked } from '../../components/charts/BarChartStacked';
import type { ChartId } from '../../components/charts/chartRules';
import type { LendingMetrics, MonthFigure } from '../../operations/advanceResponses';
import { screenWidth } from '../../platform/screen';
import { AccountHistory } from './AccountHistory';
import { CustomLineChart } from './CustomLineChart';
import { BillRows, ExpenseRows, LoanRows } from './FigureRows';
import { monthlyFees } from './goals';

interface VisualProps {
  lendingMetrics: LendingMetrics;
  done: boolean;
}

/** Leaves out months without an amount. As $0, they could look like a success. */
const withAmount = <T extends MonthFigure>(months: readonly T[] = []) =>
  months.flatMap(({ amount, ...month }) => (amount === undefined ? [] : [{ ...month, amount }]));

const asChart = (months?: readonly MonthFigure[]) => ({
  data: withAmount(months).map(({ monthYear, amount }) => ({ date: monthYear, amount })),
});

const income =
  (section: string, chartId: ChartId, cutoff = 0, isGap = false) =>
  ({ lendingMetrics, done }: VisualProps) => {
    const { monthlyData, cutoffIncome } = lendingMetrics.monthlyIncome?.[section]?.data ?? {};
    return (
      <BarChart
        chartId={chartId}
        chartData={asChart(monthlyData)}
        averageLimitValue={cutoffIncome || cutoff}
        done={isGap && done}
        showBarLabelAtBottom={isGap}
      />
    );
  };

const fees =
  (group: 'monthlyOverdraftFees' | 'monthlyInsufficientFundsFees') =>
  ({ lendingMetrics }: VisualProps) => (
    <BarChart chartId={group} chartData={asChart(lendingMetrics[group]?.data?.monthlyData)} />
  );

function IncomeChanges({ lendingMetrics }: VisualProps) {
  const months = withAmount(lendingMetrics.monthlyIncome?.fluctuatingIncome?.data?.monthlyData);
  if (!months.length) return null;
  const data = months.map(({ perChange, perChangeShow, ...month }) => ({
    ...month,
    perChange: perChangeShow === false ? 0 : perChange,
  }));
  return <CustomLineChart data={data} width={screenWidth - 70} />;
}

function BankFees({ lendingMetrics }: VisualProps) {
  const graph = monthlyFees(lendingMetrics.bankFees);
  if (!graph.length) return null;
  const labels = { label1: 'NSF Fees', label2: 'Overdraft Fees', label3: 'Other Bank Fees' };
  const colors = { color1: '#3B82F6', color2: '#FB923C', color3: '#FBD13C' } as const;
  return <BarChartStacked height={200} data={{ ...labels, ...colors, graph }} />;
}

const visuals = new Map<string, (props: VisualProps) => ReactNode>([
  ['incomeLevel', income('incomeLevel', 'incomeLevels', 600)],
  ['incomeGaps', income('incomeGaps', 'incomeGaps', 1000, true)],
  ['insufficientIncome', income('insufficientIncome', 'insufficientIncome')],
  ['fluctuatingIncome', IncomeChanges],
  ['monthlyOverdraftFees', fees('monthlyOverdraftFees')],
  ['monthlyInsufficientFundsFees', fees('monthlyInsufficientFundsFees')],
  ['reduceExpense', ({ lendingMetrics }) => <ExpenseRows data={lendingMetrics.reduceExpense} />],
  ['reduceBills', ({ lendingMetrics }) => <BillRows data={lendingMetrics.reduceBills} />],
  ['avoidMultipleLoans', ({ lendingMetrics }) => <LoanRows data={lendingMetrics.avoidMultipleLoans} />],
  [
    'accountHistory',
    ({ lendingMetrics: { monthlyAccountHistoryFlag: history } }) =>
      !!history?.data?.length && <AccountHistory historyRecords={history.data} />,
  ],
  ['bankFees', BankFees],
]);

/** The chart or the list of a card. Some cards have none. */
export function VisualComponentsBySection({ sectionId, ...props }: VisualProps & { sectionId: string }) {
  const Visual = visuals.get(sectionId);
  return Visual ? <Visual {...props} /> : null;
}
