import type { LogoIds } from '../utils/logos';

/** Responses about budgets. Amounts are in dollars, days are texts such as "2026-03-05". */

export interface BudgetTransaction extends LogoIds {
  /** The id for requesting the transaction's details. */
  sourceTransactionId: string;
  _id?: string;
  name?: string;
  merchantName?: string;
  amount?: number;
  date?: string;
  sourceCategories?: string[];
  secondaryCategoryLogoId?: string;
  primaryCategoryName?: string;
}

/** Income is grouped by secondary category, spending by primary category. */
export interface ProjectionCategory {
  secondaryCategoryKey?: string;
  secondaryCategoryName?: string;
  secondaryCategoryLogoId?: string;
  primaryCategoryKey?: string;
  primaryCategoryName?: string;
  primaryCategoryLogoId?: string;
  /** In this month until today. */
  amount?: number;
  /** The expected amount for the whole month. The backend sends a number or a text, but expects a number. */
  projected?: number | string;
}

/** After a change, the app sends the whole record back, including the fields that aren't listed here. */
export interface BudgetProjections {
  projectedBudgetInflow?: number;
  projectedBudgetOutflow?: number;
  inflow_transactions?: BudgetTransaction[];
  outflow_transactions?: BudgetTransaction[];
  /** The user has to do something, which `userAction_code` describes. Without the flag, ignore the code. */
  userAction_flag?: boolean;
  userAction_code?: string;
  incomeProjections?: { amount?: number; categories?: ProjectionCategory[] };
  spendProjections?: { amount?: number; categories?: ProjectionCategory[] };
}

export interface BalanceProjectionTile {
  /** The titles "GOING UP" and "GOING DOWN" open their own screens. */
  title?: string;
  date: string;
  projectedBalance?: number;
  color?: string;
  titleColor?: string;
  logoId?: string;
  /** Only in the lists of single accounts. */
  accountName?: string;
  mask?: string;
  institutionId?: string;
  isOverDraftLikely?: boolean;
  showPrimaryCard?: boolean;
  primaryCardId?: string;
}

export interface UpcomingSpend {
  name?: string;
  merchantName?: string;
  amount?: number;
  date?: string;
  primaryCategoryName?: string;
  /** "Kivo" if the bill will be paid from the wallet. */
  source?: string;
  sourceAccountId?: string;
  merchantLogoId?: string;
  secondaryCategoryLogoId?: string;
  primaryCategoryLogoId?: string;
  logoId?: string;
}

export interface BudgetAccountBalance {
  sourceAccountId: string;
  accountName?: string;
  mask?: string;
  institutionId?: string;
  currentBalance?: number;
}

export interface BudgetHome {
  /** Keyed by "overall" or an account's id. The same index is the same day in all lists. */
  balanceProjections?: Record<string, BalanceProjectionTile[] | undefined>;
  lastBalanceUpdate?: { totalCurrentBalance?: number; accountBalances?: BudgetAccountBalance[] };
  upcomingSpends?: { spends?: UpcomingSpend[] };
}

export interface BudgetCategory {
  primaryCategoryKey: string;
  primaryCategoryName?: string;
  primaryCategoryLogoId?: string;
  primaryColor?: string;
  /** The amount spent so far. Ignore its sign. */
  amountDebited?: number;
  projected?: number;
  isBudgetedOrProjected?: boolean;
  secondaryCategories?: {
    secondaryCategoryKey: string;
    secondaryCategoryName?: string;
    secondaryCategoryLogoId?: string;
    amountDebited?: number;
  }[];
  transactions?: BudgetTransaction[];
}

export interface InflowCategory {
  customInflowCategory: string;
  customInflowLogoId?: string;
  amount?: number;
  projected?: number;
  primaryColor?: string;
  transactions?: BudgetTransaction[];
}

export interface BudgetCategories {
  month?: number;
  year?: number;
  categories?: BudgetCategory[];
  inflowCategories?: InflowCategory[];
  /** The expected income of the month, then the income so far. */
  inflows?: { amount?: number }[];
  totalOutflow?: number;
  totalProjected?: number;
}

/** The categories from which a user can choose for a transaction. */
export interface PfmCategory {
  _id: string;
  name: string;
}

/** The alert types of each channel, such as e-mail. */
export interface AlertSettings {
  pfmSettings?: {
    key: string;
    name: string;
    alertTypes: { key: string; name: string; isEnabled: boolean }[];
  }[];
}
