/** How a month was reported: days past due, `BR` bankruptcy, `RF` foreclosure, `CC` collection, `N/A` no report. */
type LateTag = '30' | '60' | '90' | '120' | '150' | 'BR' | 'RF' | 'CC' | 'N/A';

/** Amounts are cents. */
export interface CreditAccount {
  name: string;
  kind: 'Educational' | 'CreditCard' | 'Automobile' | 'ChargeAccount' | 'ConventionalRealEstateMortgage';
  /** Negative if the creditor owes the user. */
  balance: number;
  monthly: number;
  /** Only credit cards have a limit. */
  limit?: number;
  years: number;
  isClosed?: boolean;
  /** Late months, by how many months ago they were. */
  late?: Record<number, LateTag>;
}

/** A user's file at the credit bureau. */
export interface CreditFile {
  /** One score a month, latest first. `undefined` is a month without enough data for a score. */
  scores: (number | undefined)[];
  accounts: CreditAccount[];
  /** `days` is how many days ago. */
  inquiries: [name: string, type: string, days: number][];
  alerts: [kind: string, days: number, details?: Record<string, string>][];
  collections?: number;
  publicRecords?: number;
  /** The file is available this long after the first request for it. */
  searchMs?: number;
}

/** For users without a credit file of their own. */
export const usualFile: CreditFile = {
  scores: [702, 698, 689, 693, 676, 668],
  accounts: [
    {
      name: 'Northbank Rewards',
      kind: 'CreditCard',
      balance: 85_010,
      monthly: 6500,
      limit: 350_000,
      years: 5,
    },
    {
      name: 'Corner Store Card',
      kind: 'CreditCard',
      balance: 35_000,
      monthly: 3500,
      limit: 150_000,
      years: 2,
    },
    {
      name: 'Motorway Finance',
      kind: 'Automobile',
      balance: 940_000,
      monthly: 33_000,
      years: 2,
      late: { 14: '30' },
    },
    { name: 'Campus Lending', kind: 'Educational', balance: 1_425_000, monthly: 27_000, years: 6 },
    {
      name: 'First Card',
      kind: 'CreditCard',
      balance: 0,
      monthly: 0,
      limit: 50_000,
      years: 8,
      isClosed: true,
    },
    { name: 'Bright Loans', kind: 'Automobile', balance: 0, monthly: 0, years: 7, isClosed: true },
  ],
  inquiries: [
    ['Corner Store Card', 'Bank credit card', 410],
    ['Motorway Finance', 'Auto loan', 640],
  ],
  alerts: [
    [
      'balanceDecrease',
      12,
      { creditorName: 'Northbank Rewards', balanceAmount: '$850', accountType: 'Credit card' },
    ],
    ['newInquiry', 41, { creditorName: 'Talkline Mobile', inquiryType: 'Utilities' }],
    ['addressChange', 96, { reportedBy: 'Campus Lending' }],
  ],
};
