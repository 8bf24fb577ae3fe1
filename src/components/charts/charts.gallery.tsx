/*
 * Shows the charts with fixed sample data, one specimen for each state worth looking at. The
 * variants of `BarChart` come from a table of names and props, and the other charts are written
 * out below it. Most samples are chosen to reach a special case, such as a month without income, a
 * ring without amounts or a gauge that is loading. The totals and changes are typed in by hand, so
 * they have to be updated together with the amounts they belong to.
 */
import type { ComponentProps } from 'react';
import { Specimen } from '../gallery/Specimen';
import { BarChart } from './BarChart';
import { BarChartCompare } from './BarChartCompare';
import { BarChartMultipleValues } from './BarChartMultipleValues';
import { BarChartStacked } from './BarChartStacked';
import { DonutChart } from './DonutChart';
import { GaugeMeter } from './GaugeMeter';
import { LineMeter } from './LineMeter';
import { BarChartThick, HorizontalChart } from './TwoBars';

/**
 * `months(1800, 900)` gives 1800 for "2024-01" and 900 for "2024-02". The month needs two digits,
 * because `monthLabel` looks for exactly that. More than twelve amounts would give months that
 * have no name.
 */
const months = (...amounts: number[]) => ({
  data: amounts.map((amount, place) => ({ date: `2024-${String(place + 1).padStart(2, '0')}`, amount })),
});

/**
 * The name is also the React key, so it must be unique in this table. The amounts are picked for
 * the rules in `chartRules`: with a limit of 1200, `barColor` makes 900 and 0 red and the other
 * months green. For overdraft fees that are all 0, the chart is 50 high, with green bars of 10 and
 * a thumbs up as their label.
 */
const charts: [name: string, props: ComponentProps<typeof BarChart>][] = [
  [
    'income levels',
    {
      chartId: 'incomeLevels',
      chartData: months(1800, 900, 2100, 1500, 2400, 0),
      averageLimitValue: 1200,
      lines: [{ value: 1200, color: 'kivoRedDark', labelLine1: 'Needed', labelLine2: '$1.2K' }],
    },
  ],
  [
    'income gaps',
    { chartId: 'incomeGaps', chartData: months(1800, 900, 0, 1500, 2400), averageLimitValue: 2000 },
  ],
  [
    'income gaps, closed',
    { chartId: 'incomeGaps', chartData: months(1800, 900, 2100), averageLimitValue: 2000, done: true },
  ],
  ['months without income', { chartId: 'insufficientIncome', chartData: months(1800, 0, 2100, 1500) }],
  [
    'income that changes much',
    { chartId: 'fluctuatingIncome', chartData: months(2400, 900, 2100, 2200, 600, 1900) },
  ],
  ['bank fees', { chartId: 'monthlyInsufficientFundsFees', chartData: months(34, 0, 68, 12) }],
  ['no bank fees', { chartId: 'monthlyOverdraftFees', chartData: months(0, 0, 0) }],
  [
    'a bill',
    {
      chartId: 'billVariation',
      chartData: months(80, 84, 120),
      pastMonthColor: 'grey60',
      currentMonthColor: 'kivoPink',
      lines: [{ value: 95, color: 'secondary', labelLine1: 'Average', labelPosition: 'top' }],
    },
  ],
  [
    'amounts at the bottom',
    {
      chartId: 'creditProgress',
      chartData: months(640, 655, 690, 702),
      height: 120,
      showBarLabelAtBottom: true,
    },
  ],
  ['growth', { chartId: 'growth', chartData: months(10, 20, 35, 60, 90), height: 100 }],
];

/**
 * The values add up to 1696.8, the total passed to both charts that use them. The array is created
 * once, outside the component, so rendering the gallery again keeps the selected slice.
 */
const slices = [
  { label: 'Food & drinks', value: 420.5, color: '#F59E0B' },
  { label: 'Housing', value: 1180, color: '#324EFF' },
  { label: 'Transportation', value: 96.3, color: '#00AFBA' },
];
/**
 * Zeros are needed to show the grey ring, since an empty array would make `DonutChart` return
 * nothing. No total is passed with them, so it is the default of 0.
 */
const nothing = slices.map((slice) => ({ ...slice, value: 0 }));

/**
 * The difference is 6, which is passed as `changedAmount` below. `as const` keeps the colour names
 * as literal types, so that they fit `Color` instead of widening to `string`.
 */
const payments = {
  data1: { value: 88.5, label: 'November 17', backgroundColor: 'blue60' },
  data2: { value: 94.5, label: 'December 17', backgroundColor: 'blue30' },
} as const;

/**
 * The two budgets of `BarChartMultipleValues` lie on either side of 1200, which switches both the
 * colour and `surplus`. `LineMeter` has five labels, so index 3 puts its marker at 0.75. In
 * `BarChartCompare` the spending is 70% of the income, for example 2275 of 3250.
 */
export default function ChartsGallery() {
  // In the stacked chart, March has no values at all, to show a month without segments. The values
  // of May add up to 232, more than the height of 200, so May sets the scale for all five months.
  return (
    <>
      {charts.map(([name, props]) => (
        <Specimen key={name} name={`BarChart, ${name}`}>
          <BarChart {...props} />
        </Specimen>
      ))}
      <Specimen name="DonutChart">
        <DonutChart data={slices} total={1696.8} denominator={2400} inOutFlowStatus="outFlow" />
      </Specimen>
      <Specimen name="DonutChart, nothing yet">
        <DonutChart data={nothing} denominator={2400} inOutFlowStatus="inflow" />
      </Specimen>
      <Specimen name="GaugeMeter">
        <GaugeMeter value={0.78} label="702 of 900" />
      </Specimen>
      <Specimen name="GaugeMeter, loading">
        <GaugeMeter isLoading value={0} label="Loading" size={160} strokeWidth={20} />
      </Specimen>
      <Specimen name="GaugeMeter, nothing to show yet">
        <GaugeMeter placeholder value={0} label="None yet" size={160} strokeWidth={20} />
      </Specimen>
      <Specimen name="LineMeter">
        <LineMeter labels={['<2', '2-4', '5-6', '6-9', '10+']} selectedIndex={3} />
      </Specimen>
      <Specimen name="DonutChart on a card">
        <DonutChart size={180} type="pc111" data={slices} total={1696.8} month={3} />
      </Specimen>
      <Specimen name="BarChartMultipleValues, over the budget and within it">
        {[900, 1500].map((budget) => (
          <BarChartMultipleValues
            key={budget}
            chartData={months(980, 1040, 0, 1200)}
            lines={[{ value: 1000, color: 'violet40' }]}
            pastMonthColor="blue60"
            currentMonthColor="blue30"
            budgetColor={budget > 1200 ? 'green60' : 'red50'}
            budget={budget}
            exceeding={300}
            surplus={budget > 1200}
          />
        ))}
      </Specimen>
      <Specimen name="BarChartCompare">
        <BarChartCompare
          height={160}
          data={{
            graph: months(3250, 2400, 3250, 1620, 990).data.map(({ date, amount }) => ({
              date,
              income: amount,
              spend: amount * 0.7,
            })),
            pastMonthColorIncomeColor: 'blue50',
            currentMonthColorIncomeColor: 'blue70',
            pastMonthColorSpendColor: 'purple50',
            currentMonthColorSpendColor: 'purple70',
          }}
          centerLegend
          showAsteriskForLastMonth
          showDashedBorderForLastMonth
        />
      </Specimen>
      <Specimen name="HorizontalChart">
        <HorizontalChart height={160} {...payments} changedAmount={6} />
      </Specimen>
      <Specimen name="BarChartThick">
        <BarChartThick height={160} {...payments} changedAmount={6} level />
      </Specimen>
      <Specimen name="BarChartStacked">
        <BarChartStacked
          height={200}
          data={{
            label1: 'NSF fees',
            label2: 'Overdraft',
            label3: 'Other',
            color1: '#68E2A8',
            color2: '#FFC043',
            color3: '#EC667D',
            graph: [
              { date: '2024-01', value1: 34, value2: 70, value3: 12 },
              { date: '2024-02', value1: 68, value2: 0, value3: 40 },
              { date: '2024-03' },
              { date: '2024-04', value1: 0, value2: 105, value3: 0 },
              { date: '2024-05', value1: 102, value2: 70, value3: 60 },
            ],
          }}
        />
      </Specimen>
    </>
  );
}
