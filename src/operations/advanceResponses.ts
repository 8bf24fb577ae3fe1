import type { LogoIds } from '../utils/logos';

/** Responses about the cash advance and its conditions. Amounts are in dollars. */

export interface DetectedTransaction extends LogoIds {
  _id: string;
  name?: string;
  amount?: number;
  date?: string;
}

export interface IncomeBills {
  income?: DetectedTransaction[];
  bills?: DetectedTransaction[];
}

export interface CheatSheetSection {
  id: string;
  title?: string;
  icon?: string;
  /** HTML, like the next two fields. */
  bodyPart1?: string;
  bodyPartDone?: string;
  bodyPart2?: string;
  link?: string;
}

/** A month as "YYYY-MM", with its income or spending. */
export interface MonthFigure {
  monthYear: string;
  amount?: number;
}

/** A condition for the cash advance, with the user's own figures. */
export interface Goal<T = unknown> {
  showScreen?: boolean;
  done?: boolean;
  data?: T | null;
}

export interface MonthlyIncome {
  monthlyData?: (MonthFigure & { perChange?: number; perChangeShow?: boolean })[];
  cutoffIncome?: number;
  /** How far the weakest month is below the goal, in percent. */
  perDiff?: number;
}

interface Months {
  monthlyData?: MonthFigure[];
}

export interface AccountMonths {
  institution_id?: string;
  institution_name?: string;
  mask?: string;
  monthlyData?: { monthYear: string; accnt_history?: boolean }[];
}

export interface LendingMetrics {
  cheatSheetSections?: CheatSheetSection[];
  monthlyIncome?: Record<string, Goal<MonthlyIncome> | undefined>;
  monthlyAccountHistoryFlag?: Goal<AccountMonths[]>;
  monthlyOverdraftFees?: Goal<Months>;
  monthlyInsufficientFundsFees?: Goal<Months>;
  avoidMultipleLoans?: Goal<
    { loan_product_image?: string; loan_product_name?: string; amount?: number; date?: string }[]
  >;
  reduceExpense?: Goal<
    {
      merchantname?: string;
      secondaryCategory?: string;
      secondaryCategory_image?: string;
      primaryCategory_image?: string;
      amount?: number;
      date?: string;
    }[]
  >;
  reduceBills?: Goal<
    {
      merchantName?: string;
      merchantLogoId?: string;
      amount?: number;
      date?: string;
      percentagechange?: number;
    }[]
  >;
  bankFees?: Partial<
    Record<
      'monthlyInsufficientFundsFees' | 'monthlyOverdraftFees' | 'monthlyOtherBankFees',
      { data?: Months | null }
    >
  >;
}

export interface Qualification {
  userLoanStatus?: number;
  monthly_features_dict?: LendingMetrics | null;
  err_msg?: string | null;
}

export interface FeeWaiver {
  feeWaiverCategories?: string[];
  /** `amount` is a text that starts with "$". */
  lateFees?: { header?: string; amount?: string; subtext?: string }[];
}
