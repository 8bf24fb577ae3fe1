import type { ReactNode } from 'react';
import { Text } from '../../components/ui/Text';
import type { CreditFactors, FactorTips } from '../../operations/creditAnswers';
import { inDollars } from '../../utils/money';
import { numberOf, wholeNumberOf } from './figures';
import * as steps from './steps';

interface ValueCard extends steps.Scale {
  step: number;
  figure: string;
  /** After the figure, smaller. */
  unit?: string;
  /** Beside the figure, line by line. */
  caption: ReactNode[];
}

interface FactorPage {
  title: string;
  event: `(KA) ${string}`;
  tips(factors: CreditFactors): FactorTips | undefined;
  /** One, or two beside each other. */
  cards(factors: CreditFactors): ValueCard[];
}

const on = ({ step, ...scale }: typeof steps.remarks, value?: string) => ({ ...scale, step: step(value) });

/** The pages about one factor each, by the name of their screen. */
export const factorPages: Record<string, FactorPage> = {
  CreditAge: {
    title: 'Credit Age',
    event: '(KA) Opened  Credit age ',
    tips: ({ creditAge }) => creditAge?.tips,
    cards({ creditAge }) {
      const years = wholeNumberOf(creditAge?.value);
      return [
        {
          ...on(steps.creditAge, creditAge?.value),
          figure: String(years),
          unit: years === 1 ? 'year' : 'years',
          caption: ['Average age of open accounts'],
        },
      ];
    },
  },
  CreditInquiries: {
    title: 'Credit Inquiries',
    event: '(KA) Opened  Credit inquiries',
    tips: ({ creditInquiries }) => creditInquiries?.tips,
    cards: ({ creditInquiries }) => [
      {
        ...on(steps.creditInquiries, creditInquiries?.value),
        figure: creditInquiries?.value ?? '',
        caption: ['Hard Pull', 'Keep paying on time'],
      },
    ],
  },
  CreditUsage: {
    title: 'Credit Usage',
    event: '(KA) Opened  Credit Usage ',
    tips: ({ creditUsage }) => creditUsage?.tips,
    cards({ creditUsage }) {
      const [used, limit] = [creditUsage?.amount, creditUsage?.creditLimit].map(numberOf);
      return [
        {
          ...on(steps.creditUsage, creditUsage?.value),
          figure: creditUsage?.value ?? '',
          caption: [
            <>
              {inDollars(used!)}
              <Text preset="small" color="secondary">
                {' out of '}
              </Text>
              {inDollars(limit!)}
            </>,
            'Avoid using more than 30%',
          ],
        },
      ];
    },
  },
  DeregatoryRemarks: {
    title: 'Deregatory Remarks',
    event: '(KA) Opened  Derogatory remarks ',
    tips: ({ derogatoryRemarks }) => derogatoryRemarks?.tips,
    cards: ({ derogatoryRemarks: { value, publicRecords } = { header: '' } }) => [
      { ...on(steps.remarks, value), figure: value ?? '', caption: ['Collections'] },
      { ...on(steps.remarks, publicRecords), figure: publicRecords ?? '', caption: ['Public', 'Records'] },
    ],
  },
  OnTimePayments: {
    title: 'On time payments',
    event: '(KA) Opened  On time Payments',
    tips: ({ onTimePayments }) => onTimePayments?.tips,
    cards: ({ onTimePayments }) => [
      {
        ...on(steps.onTimePayments, onTimePayments?.value),
        figure: onTimePayments?.value ?? '',
        caption: [`${onTimePayments?.latePaymentsCount ?? 0} late payments`, 'Keep paying on time'],
      },
    ],
  },
  TotalAccounts: {
    title: 'Total Accounts',
    event: '(KA) Opened  Total accounts',
    tips: ({ totalAccounts }) => totalAccounts?.tips,
    cards({ totalAccounts: { value, closedAccount } = { header: '' } }) {
      const open = wholeNumberOf(value) - wholeNumberOf(closedAccount);
      return [
        { ...on(steps.openAccounts, value), figure: String(open), caption: ['Open', 'Accounts'] },
        { ...on(steps.remarks, closedAccount), figure: closedAccount ?? '', caption: ['Closed', 'Accounts'] },
      ];
    },
  },
};
