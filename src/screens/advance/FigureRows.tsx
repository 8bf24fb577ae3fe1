import type { ReactNode } from 'react';
import { CustomImage } from '../../components/image/CustomImage';
import { iconAddress, pictureAddress } from '../../components/image/pictureAddress';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { LendingMetrics } from '../../operations/advanceResponses';
import { calendarDay, formatDateToMMMDDYYYY } from '../../utils/dates';
import { inDollars } from '../../utils/money';
import { convertToNormalCase } from '../../utils/texts';

interface FigureRowProps {
  icon: string;
  title?: string;
  subtitle?: string;
  amount?: number;
  /** Shown under the amount. */
  children?: ReactNode;
}

export const FigureRow = ({ icon, title, subtitle, amount, children }: FigureRowProps) => (
  <Stack background="#F9FAFB" radius="br30" px="s2" mt="s2">
    <FeatureListItem
      iconUri={icon}
      iconSize={50}
      title={title}
      allowTitleWrap
      subtitle={subtitle}
      lastItem
      maxContentWidth="100%"
      suffixComponent={
        amount !== undefined && (
          <Stack align="end" ml="s2" style={{ flexShrink: 0 }}>
            <Text preset="medium" numberOfLines={1}>
              {inDollars(amount)}
            </Text>
            {children}
          </Stack>
        )
      }
    />
  </Stack>
);

const dayOf = (date?: string) => formatDateToMMMDDYYYY(calendarDay(date)) ?? '';

const Day = ({ date }: { date?: string }) => (
  <Text preset="small" color="secondary" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.85}>
    {dayOf(date)}
  </Text>
);

const UP = iconAddress('icons/cheatsheet_reduceBills_uptrend', 15);

const Increase = ({ percent }: { percent: number }) => (
  <Stack row align="center" gap="s1">
    <CustomImage source={UP} contentFit="contain" style={{ width: 15, height: 9 }} />
    <Text preset="small" color="kivoRedDark">{`${percent}%`}</Text>
  </Stack>
);

const category = (kind: 'Primary' | 'Secondary', name = 'other') =>
  `App%20Icons/Category%20Icons/${kind}/${name}`;

export const ExpenseRows = ({ data }: { data: LendingMetrics['reduceExpense'] }) =>
  data?.data?.map((expense, index) => (
    <FigureRow
      key={index}
      icon={
        expense.secondaryCategory_image
          ? category('Secondary', expense.secondaryCategory_image)
          : category('Primary', expense.primaryCategory_image)
      }
      title={expense.merchantname}
      subtitle={convertToNormalCase(expense.secondaryCategory)}
      amount={expense.amount}
    >
      <Day date={expense.date} />
    </FigureRow>
  ));

export const BillRows = ({ data }: { data: LendingMetrics['reduceBills'] }) =>
  data?.data?.map((bill, index) => (
    <FigureRow
      key={index}
      icon={bill.merchantLogoId ? `icons/merchants/${bill.merchantLogoId}` : category('Primary')}
      title={bill.merchantName}
      subtitle={dayOf(bill.date)}
      amount={bill.amount}
    >
      {bill.percentagechange !== undefined && <Increase percent={bill.percentagechange} />}
    </FigureRow>
  ));

export const LoanRows = ({ data }: { data: LendingMetrics['avoidMultipleLoans'] }) =>
  data?.data?.map((loan, index) => (
    <FigureRow
      key={index}
      icon={
        loan.loan_product_image
          ? pictureAddress(`Loan%20Products/${loan.loan_product_image}`)
          : 'icons/cheatsheet_bankFeesNSFAndOther'
      }
      title={loan.loan_product_name}
      subtitle="Loan"
      amount={loan.amount}
    >
      <Day date={loan.date} />
    </FigureRow>
  ));
