/*
 * Defines what a user can simulate and translates the answers into the single change that is sent
 * to the backend. `optionOf` joins a row of the fixed list with the details from the credit
 * summary, and the resulting option goes into a `Question`. `modifierOf` turns the question into a
 * key and a value, and `tipOf` uses that same pair to find the matching tip.
 */
import type { CreditSummary, SimulateOptionDetail, SimulationTip } from '../../operations/creditResponses';
import { toCents } from '../../utils/money';
import { numberOf } from './figures';

interface Choice {
  key: string;
  label: string;
}
export interface OptionRow extends Choice {
  subOptions?: readonly Choice[];
}

/**
 * These three keys have special handling below, so they are constants instead of literals in the
 * list.
 */
export const PAST_DUE = 'accountPastDue';
export const NEW_LOAN = 'newLoan';
export const BALANCES = 'increaseDecreaseBalances';

export const simulateScoreOptions: { section: string; options: OptionRow[] }[] = [
  {
    section: 'Open or Close a Credit Account',
    options: [
      {
        key: NEW_LOAN,
        label: 'Get a new Loan',
        subOptions: [
          { key: 'newAutoLoanCreditLimit', label: 'Auto loan' },
          { key: 'newPersonalLoanCreditLimit', label: 'Personal loan' },
          { key: 'newMortgageCreditLimit', label: 'Mortgage' },
        ],
      },
      { key: 'transferCreditBalanceAmount', label: 'Transfer Balances to a New Card' },
      { key: 'newCreditCardLimit', label: 'Open a New Credit Card' },
      { key: 'closeOldestCreditCard', label: 'Closed My Oldest Card' },
    ],
  },
  {
    section: 'Changed My Payments Habits',
    options: [
      {
        key: PAST_DUE,
        label: 'Let My Account Go Past Due',
        subOptions: [
          { key: 'daysOneAccountPastDue', label: 'One account' },
          { key: 'daysAllAccountsPastDue', label: 'Multiple accounts' },
        ],
      },
    ],
  },
  {
    section: 'Change How I use My Cards',
    options: [
      { key: 'increaseCreditCardLimit', label: 'Get a Credit Limit Increase' },
      { key: BALANCES, label: 'Increase or Decrease My Balances' },
    ],
  },
  {
    section: 'Get New Negative Marks',
    options: [
      { key: 'addForeClosurePublicRecord', label: 'Go Into Foreclosure' },
      { key: 'moveAccountToCollections', label: 'Have an Account Sent to Collections' },
      { key: 'addWageGarnishmentPublicRecord', label: 'Have My Wages Garnished' },
    ],
  },
];

/** An option with the details that the backend has about it. */
export type Option = OptionRow & Omit<SimulateOptionDetail, 'key'>;

/**
 * The row is spread last, so its own key and label win over those of the backend. Without matching
 * details the option is just the row, and its `type` is undefined.
 */
export const optionOf = (row: OptionRow, { simulateScoreOptions: details = [] }: CreditSummary): Option => ({
  ...details.find(({ key }) => key === row.key),
  ...row,
});

/**
 * The fields for all kinds of options exist side by side. `modifierOf` decides which of them
 * count, so `days` may be set for an option that has nothing to do with it.
 */
export interface Question {
  option: Option;
  subOption?: Option;
  amount: string;
  days: 30 | 60 | 90;
  isOneAccount: boolean;
}

const withoutAmount = [
  'closeOldestCreditCard',
  'addForeClosurePublicRecord',
  'moveAccountToCollections',
  'addWageGarnishmentPublicRecord',
  PAST_DUE,
];

export const needsAmount = ({ key }: Option): boolean => !withoutAmount.includes(key);
/**
 * Balances are recognized by their key, whatever type the summary gives them. A new loan gets its
 * field once the chosen suboption has the type Number.
 */
export const hasAmountField = ({ option, subOption }: Question): boolean =>
  needsAmount(option) && (option.key === BALANCES || [option.type, subOption?.type].includes('Number'));
/** An empty text is valid, because the user hasn't typed anything yet. */
export const isAmountValid = (amount: string): boolean => amount === '' || Number(amount) !== 0;

/** The change that the backend simulates: its name and its value. */
export function modifierOf(
  question: Question,
  balance: CreditSummary['balance'],
): [key: string, value: unknown] {
  const { option, subOption, amount, days, isOneAccount } = question;
  // A chosen suboption replaces its parent, so a mortgage is sent as `newMortgageCreditLimit` and
  // not as `newLoan`.
  const { key, type } = subOption ?? option;
  if (type === 'Boolean') return [key, true];
  if (key === BALANCES) {
    // The user types the new balance, but the backend gets the difference. Working in cents avoids
    // rounding errors: 100000 - 120010 is -20010, sent as a decrease of 200.1. An unchanged
    // balance counts as an increase of 0.
    const change = toCents(amount) - toCents(numberOf(balance));
    return [change < 0 ? 'decreaseCreditBalance' : 'increaseCreditBalance', Math.abs(change) / 100];
  }
  if (key === PAST_DUE) return [isOneAccount ? 'daysOneAccountPastDue' : 'daysAllAccountsPastDue', days];
  // Options without the type Number pass the typed text on as it is.
  return [key, type === 'Number' ? Number(amount) : amount];
}

/** The backend groups the tips of these changes by their value. These functions return the name of the group. */
const tipGroups: Record<string, (value: unknown) => string> = {
  // The question allows 30, 60 or 90 days, which give `month1`, `month2` and `month3`.
  daysOneAccountPastDue: (days) => `month${Number(days) / 30}`,
  daysAllAccountsPastDue: (days) => `month${Number(days) / 30}`,
  increaseCreditCardLimit: () => 'increase1',
  newCreditCardLimit: () => 'range1',
  transferCreditBalanceAmount: () => 'range1',
};

/**
 * Expects the pair from `modifierOf`, because the tips are looked up under the key that is sent,
 * such as `daysAllAccountsPastDue`, and not under the option's own key.
 */
export function tipOf([key, value]: [string, unknown], summary: CreditSummary): SimulationTip | undefined {
  const tips = summary.simulateScoreOptions?.find((detail) => detail.key === key)?.tips;
  const group = tipGroups[key]?.(value);
  // Without a group the tips aren't nested and are returned directly. A group that the summary
  // lacks gives undefined.
  return group ? (tips?.[group] as SimulationTip | undefined) : tips;
}
