import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';

export interface RefundEntry {
  refundAmount?: string;
  /** Set once the refund's account is linked. */
  accountDetails?: { name?: string; mask?: string };
}

/** The user's answers about one return. */
export interface JurisdictionAnswers {
  taxStatus?: 'owe' | 'refund';
  /** `NULL`: the user doesn't know. */
  paidTaxes?: 'YES' | 'NO' | 'NULL';
  paidAmount?: string;
  /** "YYYY-MM-DD". */
  paymentDate?: string;
  paymentMethod?: string;
  refundMethod?: 'direct_deposit' | 'check';
  refundAmount?: string;
  totalRefundAccounts?: number;
  /** The keys are `refund0`, `refund1` and so on. */
  refunds?: Record<string, RefundEntry>;
  accountDetails?: { name?: string };
}

export const paymentMethods = [
  { value: 'bank_account', label: 'Bank account' },
  { value: 'debit_card', label: 'Debit card' },
  { value: 'credit_card', label: 'Credit card' },
  { value: 'paypal', label: 'Paypal' },
];
export const refundMethods = [
  { value: 'direct_deposit', label: 'Direct deposit' },
  { value: 'check', label: 'Check' },
] as const;
export const refundAccounts = [1, 2, 3];

export const answersKey = ({ type, code }: Pick<TaxJurisdiction, 'type' | 'code'>) => `${type}_${code}`;

export const linkedRefunds = ({ refunds = {} }: JurisdictionAnswers): RefundEntry[] =>
  Object.values(refunds).filter((entry) => !!entry?.accountDetails);

/** The keys of the refunds whose accounts aren't linked yet. */
export const openRefunds = ({ refunds = {}, totalRefundAccounts = 0 }: JurisdictionAnswers): string[] =>
  Array.from({ length: totalRefundAccounts }, (_, index) => `refund${index}`).filter(
    (entry) => !refunds[entry]?.accountDetails,
  );

/**
 * Adds the amount of a refund whose account will be linked next. It has to be the last entry, because the backend adds
 * the next linked account to the last refund without one.
 */
export function withRefund(
  { refunds = {} }: JurisdictionAnswers,
  entry: string,
  refundAmount?: string,
): Record<string, RefundEntry> {
  const { [entry]: _, ...others } = refunds;
  return { ...others, [entry]: { refundAmount } };
}

export const last4 = (number = ''): string => number.slice(-4);

/** `undefined` if the user doesn't share the return, or if it comes to zero. */
export const amountKind = (isConsented: boolean, amount?: number | null): 'REFUND' | 'PAYMENT' | undefined =>
  !isConsented || !amount ? undefined : amount > 0 ? 'REFUND' : 'PAYMENT';

export type Step =
  | 'linkRefundAccount'
  | 'taxStatus'
  | 'checkStatus'
  | 'payTax'
  | 'paidTaxes'
  | 'paidAmount'
  | 'paymentDate'
  | 'paymentMethod'
  | 'refundMethod'
  | 'refundAmount'
  | 'refundAccounts'
  | 'linkRefunds';

interface ReturnState {
  jurisdiction: Pick<TaxJurisdiction, 'amount' | 'refunds' | 'refundMethod'>;
  isConsented: boolean;
  answers: JurisdictionAnswers;
}

/** The next question, or `undefined` if there is none. */
export function nextStep({ jurisdiction, isConsented, answers }: ReturnState): Step | undefined {
  const kind = amountKind(isConsented, jurisdiction.amount);
  if (kind === 'REFUND') {
    const isKnown =
      (jurisdiction.refunds?.length ?? 0) > 1 ||
      !!answers.accountDetails ||
      jurisdiction.refundMethod === 'check';
    return isKnown ? undefined : 'linkRefundAccount';
  }
  if (!isConsented && !answers.taxStatus) return 'taxStatus';
  if (answers.taxStatus === 'owe' || kind === 'PAYMENT') {
    if (answers.paidTaxes === 'NULL') return 'checkStatus';
    if (answers.paidTaxes === 'NO') return 'payTax';
    if (answers.paidTaxes !== 'YES') return 'paidTaxes';
    if (!isConsented && !answers.paidAmount) return 'paidAmount';
    return answers.paymentDate ? 'paymentMethod' : 'paymentDate';
  }
  if (answers.taxStatus !== 'refund') return undefined;
  if (answers.refundMethod === 'check') return answers.refundAmount ? undefined : 'refundAmount';
  if (answers.refundMethod !== 'direct_deposit') return 'refundMethod';
  if (!answers.totalRefundAccounts) return 'refundAccounts';
  return openRefunds(answers).length ? 'linkRefunds' : undefined;
}
