import type { LogoIds } from '../utils/logos';

/** Answers about budgets. All amounts are dollars, all days are text: "2026-03-05". */

/** A movement as the lists of a budget show it. */
export interface BudgetTransaction extends LogoIds {
  /** What its details are asked for with. */
  sourceTransactionId: string;
  _id?: string;
  name?: string;
  merchantName?: string;
  amount?: number;
  date: string;
  sourceCategories?: string[];
  secondaryCategoryLogoId?: string;
  primaryCategoryName?: string;
}

/** Income is sorted by its secondary category, spending by its primary one. */
export interface ProjectionCategory {
  secondaryCategoryKey?: string;
  secondaryCategoryName?: string;
  secondaryCategoryLogoId?: string;
  primaryCategoryKey?: string;
  primaryCategoryName?: string;
  primaryCategoryLogoId?: string;
  /** So far this month. */
  amount: number;
  /** What the month may bring or cost. It comes as a number or as text, and goes back as a number. */
  projected: number | string;
}

/** Goes back as a whole when a limit was changed, with all that isn't listed here. */
export interface BudgetProjections {
  projectedBudgetInflow?: number;
  projectedBudgetOutflow?: number;
  inflow_transactions?: BudgetTransaction[];
  outflow_transactions?: BudgetTransaction[];
  /** The person has to act; only then the code says how. */
  userAction_flag?: boolean;
  userAction_code?: string;
  incomeProjections?: { amount?: number; categories?: ProjectionCategory[] };
  spendProjections?: { amount?: number; categories?: ProjectionCategory[] };
}

export interface BalanceProjectionTile {
  /** "GOING UP" and "GOING DOWN" open a page of their own. */
  title: string;
  date: string;
  projectedBalance?: number;
  color: string;
  titleColor: string;
  logoId: string;
  /** Only of the tiles of one account. */
  accountName?: string;
  mask?: string;
  institutionId?: string;
  isOverDraftLikely?: boolean;
  showPrimaryCard?: boolean;
  primaryCardId?: string;
}

/** A bill that is expected. */
export interface UpcomingSpend {
  name?: string;
  merchantName?: string;
  amount?: number;
  date: string;
  primaryCategoryName?: string;
  /** "Kivo": it will be paid from the wallet. */
  source?: string;
  sourceAccountId?: string;
  merchantLogoId?: string;
  secondaryCategoryLogoId?: string;
  primaryCategoryLogoId?: string;
  logoId?: string;
}

export interface BudgetAccountBalance {
  sourceAccountId: string;
  accountName: string;
  mask: string;
  institutionId: string;
  currentBalance: number;
}

export interface BudgetHome {
  /** By "overall" and by the id of each account; the same place is the same day in every list. */
  balanceProjections?: Record<string, BalanceProjectionTile[] | undefined>;
  lastBalanceUpdate?: { totalCurrentBalance?: number; accountBalances?: BudgetAccountBalance[] };
  upcomingSpends?: { spends?: UpcomingSpend[] };
}

export interface BudgetCategory {
  primaryCategoryKey: string;
  primaryCategoryName: string;
  primaryCategoryLogoId?: string;
  primaryColor?: string;
  /** Spent so far; its sign says nothing. */
  amountDebited?: number;
  projected?: number;
  isBudgetedOrProjected?: boolean;
  secondaryCategories?: {
    secondaryCategoryKey: string;
    secondaryCategoryName: string;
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
  /** What the month will bring, and what it has brought. */
  inflows?: { amount: number }[];
  totalOutflow?: number;
  totalProjected?: number;
}

/** What a transaction can be said to be for. */
export interface PfmCategory {
  _id: string;
  name: string;
}
