import type { TaxJurisdiction } from '../../domains/tax/taxDataFormatting';

export interface RefundEntry {
  refundAmount?: string;
  /** The account that it comes to, once that is linked. */
  accountDetails?: { name?: string; mask?: string };
}

/** What somebody has told of one return. */
export interface JurisdictionAnswers {
  taxStatus?: 'owe' | 'refund';
  /** "NULL": the person doesn't know. */
  paidTaxes?: 'YES' | 'NO' | 'NULL';
  paidAmount?: string;
  /** "YYYY-MM-DD". */
  paymentDate?: string;
  paymentMethod?: string;
  refundMethod?: 'direct_deposit' | 'check';
  refundAmount?: string;
  totalRefundAccounts?: number;
  /** By "refund0", "refund1" and so on. */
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

/** The refunds that have an account: only those count as linked. */
export const linkedRefunds = ({ refunds = {} }: JurisdictionAnswers): RefundEntry[] =>
  Object.values(refunds).filter((entry) => !!entry?.accountDetails);

/** The entries whose accounts are still to be linked. */
export const openRefunds = ({ refunds = {}, totalRefundAccounts = 0 }: JurisdictionAnswers): string[] =>
  Array.from({ length: totalRefundAccounts }, (_, place) => `refund${place}`).filter(
    (entry) => !refunds[entry]?.accountDetails,
  );

/**
 * The refunds with what was told of one whose account is about to be linked. It stands last: the backend gives the next
 * account to the last one that has none.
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

/** A consented return that comes to nothing has no kind. */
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

interface Standing {
  jurisdiction: Pick<TaxJurisdiction, 'amount' | 'refunds' | 'refundMethod'>;
  isConsented: boolean;
  answers: JurisdictionAnswers;
}

/** What to ask next; nothing when all is known. */
export function nextStep({ jurisdiction, isConsented, answers }: Standing): Step | undefined {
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
