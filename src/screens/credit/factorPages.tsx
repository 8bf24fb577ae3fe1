/*
 * Describes the screens of the single credit factors as data: a title, an analytics event, and two
 * functions that pick the tips and build the cards from the loaded factors. A card joins the text
 * of a value with the meter step that `steps` computes for it. A factor may be missing from the
 * response, so the functions read it through optional chaining or a default and still return their
 * cards.
 */
import type { ReactNode } from 'react';
import { Text } from '../../components/ui/Text';
import type { CreditFactors, FactorTips } from '../../operations/creditResponses';
import { inDollars } from '../../utils/money';
import { numberOf, wholeNumberOf } from './figures';
import * as steps from './steps';

/**
 * Extends the labels and colors of a meter with the index of the step to mark, so a card needs no
 * access to the meter itself.
 */
interface ValueCard extends steps.Scale {
  step: number;
  figure: string;
  /** Shown after the figure in a smaller font. */
  unit?: string;
  /** The lines of text beside the figure. */
  caption: ReactNode[];
}

interface FactorPage {
  title: string;
  /**
   * The type fixes just the prefix. Double and trailing spaces in the entries are part of the
   * event's name, so tidying them would change what is reported.
   */
  event: `(KA) ${string}`;
  tips(factors: CreditFactors): FactorTips | undefined;
  /** One card, or two side by side. */
  cards(factors: CreditFactors): ValueCard[];
}

/**
 * Takes the `step` function out of the meter and puts its result for this value in the same place.
 * For the remarks meter, "5" gives step 2 along with that meter's labels and colors.
 */
const withStep = ({ step, ...scale }: typeof steps.remarks, value?: string) => ({
  ...scale,
  step: step(value),
});

/** The screens of the single factors, by the name of their route. */
export const factorPages: Record<string, FactorPage> = {
  CreditAge: {
    title: 'Credit Age',
    event: '(KA) Opened  Credit age ',
    tips: ({ creditAge }) => creditAge?.tips,
    cards({ creditAge }) {
      // The number is read from the start of the text, so "4yrs" becomes 4 and a missing age
      // becomes 0, shown as "0 years". The unit is added separately.
      const years = wholeNumberOf(creditAge?.value);
      return [
        {
          ...withStep(steps.creditAge, creditAge?.value),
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
        ...withStep(steps.creditInquiries, creditInquiries?.value),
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
      // Both entries exist even if the factor is missing, because `numberOf` turns undefined into
      // 0. That is why the assertions below hold.
      const [used, limit] = [creditUsage?.amount, creditUsage?.creditLimit].map(numberOf);
      return [
        {
          ...withStep(steps.creditUsage, creditUsage?.value),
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
    title: 'Derogatory Remarks',
    event: '(KA) Opened  Derogatory remarks ',
    // The route is spelled `DeregatoryRemarks`, as in the list of factors, but the data field is
    // `derogatoryRemarks`. Changing the key alone would break the lookup by route.
    tips: ({ derogatoryRemarks }) => derogatoryRemarks?.tips,
    // The default applies if the whole factor is undefined. It contains a header only to satisfy
    // the type.
    cards: ({ derogatoryRemarks: { value, publicRecords } = { header: '' } }) => [
      { ...withStep(steps.remarks, value), figure: value ?? '', caption: ['Collections'] },
      {
        ...withStep(steps.remarks, publicRecords),
        figure: publicRecords ?? '',
        caption: ['Public', 'Records'],
      },
    ],
  },
  OnTimePayments: {
    title: 'On time payments',
    event: '(KA) Opened  On time Payments',
    tips: ({ onTimePayments }) => onTimePayments?.tips,
    cards: ({ onTimePayments }) => [
      {
        ...withStep(steps.onTimePayments, onTimePayments?.value),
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
      // The number of open accounts is derived: a value of "12" with "5" closed ones shows 7.
      const open = wholeNumberOf(value) - wholeNumberOf(closedAccount);
      return [
        { ...withStep(steps.openAccounts, value), figure: String(open), caption: ['Open', 'Accounts'] },
        {
          ...withStep(steps.remarks, closedAccount),
          figure: closedAccount ?? '',
          caption: ['Closed', 'Accounts'],
        },
      ];
    },
  },
};
