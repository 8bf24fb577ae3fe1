import type { BudgetCategory, BudgetTransaction, UpcomingSpend } from './budgetAnswers';

/** A movement of money that a card is about. */
export interface HeroTransaction {
  merchantName?: string;
  name?: string;
  secondaryCategoryName?: string;
  /** Dollars, negative for money out. */
  amount?: number;
  date?: string;
  merchantLogoId?: string;
  secondaryCategoryLogoId?: string;
  primaryCategoryLogoId?: string;
  logoId?: string;
}

/** Somebody whose logo a card shows. */
export interface HeroLogo {
  merchantLogoId?: string;
  secondaryCategoryLogoId?: string;
  merchantName?: string;
}

/** A month of a chart, or a part of a budget. */
export interface GraphPoint {
  'yyyy-mm'?: string;
  /** The same, as charts read it. */
  date?: string;
  amount?: number;
  income?: number;
  spend?: number;
  label?: string;
  primaryCategoryName?: string;
  projected?: number;
  primaryColor?: string;
}

/** What the upper part of a card shows; which of it, its kind decides. Amounts are dollars, dates come in words. */
export interface PrimaryCardInfo {
  /** A name in our own pictures, for some kinds a whole address. */
  heroImage?: string;
  externalHeroImage?: string;
  heroImageWidth?: number;
  heroImageHeight?: number;
  merchantLogoId?: string;
  secondaryCategoryLogoId?: string;
  merchantName?: string;
  name?: string;
  heroText?: string;
  heroAmount?: number;
  heroDate?: string;
  heroDays?: number;
  heroTextLine1?: string;
  heroTextLine2?: string;
  heroTextLine3?: string;
  heroHighlightText?: string;
  heroHighlightTextColor?: string;
  primaryColor?: string;
  transactions?: HeroTransaction[];
  totalAmount?: number;
  subscriptions?: HeroLogo[];
  merchantLogoIds?: HeroLogo[];
  score?: number;
  scoreChange?: number;
  trend_icon?: string;
  graph?: GraphPoint[];
  graph_legend?: { money_in?: number; money_out?: number };
  disclaimer?: string;
  pastMonthColor?: string;
  currentMonthColor?: string;
  pastMonthColorIncomeColor?: string;
  currentMonthColorIncomeColor?: string;
  pastMonthColorSpendColor?: string;
  currentMonthColorSpendColor?: string;
  budget?: number;
  budgetColor?: string;
  budgetLegend?: string;
  averageSpend?: number;
  averageSpendColor?: string;
  averageSpendLegend?: string;
  currentMonthExpenses?: number;
  currentMonthLegend?: string;
  changedAmount?: number | string;
  level?: unknown;
  /** 1 to 12. */
  month?: number;
  amount?: number;
}

export interface CashbackOffer {
  logo?: string;
  brandName?: string;
  subTitle?: string;
  /** "Online" where it is redeemed on the web. */
  offerType?: string;
}

/** What the backend found in a person's money. Any field can be missing, and any kind can come. */
export interface PrimaryCard {
  _id: string;
  /** What it found, in words: "overdraft_likely". */
  cardKey?: string;
  /** How it looks: "pc1" to "pc115", or what it advertises. */
  cardTypeId?: string;
  cardName?: string;
  cardLogoId?: string;
  secondaryCategoryLogoId?: string;
  displayDatetime?: string;
  updatedAt?: string;
  createdAt?: string;
  primaryCardInfo?: PrimaryCardInfo;
  /** A whole address. */
  featuredImage?: string;
  /** Simple HTML. */
  generatedComment?: string;
  /** It has a button, with these words, to its own page or to this link. */
  showSecondary?: boolean;
  navText?: string;
  secondaryCardCTA?: { url?: string };
  secondaryCardId?: string;
  sourceAccountId?: string;
  isHelpful?: boolean;
  isUnhelpful?: boolean;
  isBookmarked?: boolean;
  /** The oldest first. */
  userNotes?: string[];
  offers?: CashbackOffer[];
  adId?: string;
  adUnitId?: string;
  adUserId?: string;
  providerType?: string;
  carrier?: string;
  url?: string;
}

/** Cards, or the news that the feed is still being built. */
export type PrimaryCards = PrimaryCard[] | { generatingFeed: boolean };

/** What somebody did with an ad; with an id it was stored. */
export interface AdPreferences {
  _id?: string;
}

export interface UpcomingDay {
  date: string;
  projectionLogoId?: string;
  projectedBalance?: number;
  recurrentTransactions?: UpcomingBill[];
}

export type UpcomingBill = Partial<UpcomingSpend> & { secondaryCategoryName?: string };

/** What the coming days bring and leave. */
export interface CardImpact {
  accountBalance?: { accountInfoText?: string; currentBalance?: number };
  upcomingTransactions?: UpcomingDay[];
}

/** Bills that are expected, as a card of an income shows them. */
export interface UpcomingSpends {
  upcomingSpends?: { spends?: (Partial<UpcomingSpend> & { bgColor?: string })[] };
}

/** What somebody can do, or should know. With a type it can be pressed. */
export interface SecondaryCardRow {
  id?: string;
  title?: string;
  description?: string;
  logoId?: string;
  cta?: { type?: string; url?: string };
  category_wise_subscriptions?: SubscriptionCategory[];
}

export interface SubscriptionCategory {
  title?: string;
  description?: string;
  secondaryCategoryName?: string;
  secondaryCategoryLogoId?: string;
  totalAmount?: number;
  transactions?: BudgetTransaction[];
}

/** A picture beside a figure. Amounts are numbers or text. */
export interface CardHero {
  title?: string;
  /** A name in our own pictures. */
  heroImage?: string;
  heroText?: string;
  heroText2?: string;
  heroTextLine2?: string;
  heroDate?: string;
  heroAmount?: number | string;
  heroAmount2?: number | string;
  heroPercent?: number | string;
  primaryColor?: string;
  bgColor?: string;
  disclaimer?: string;
  heroAmountVector?: boolean;
}

/** The page behind a card of the feed. Any field can be missing, and any kind can come. */
export interface SecondaryCardRecord {
  /** "sc1" to "sc103", or the name of a fixed page. */
  cardTypeId?: string;
  cardKey?: string;
  cardName?: string;
  secondaryCardInfo?: CardHero &
    Pick<Partial<BudgetCategory>, 'projected' | 'secondaryCategories' | 'isBudgetedOrProjected'> & {
      amount?: number;
      /** For an income that no bills follow. */
      fallback?: CardHero;
    };
  secondaryInfo?: { heroAmountVector?: boolean };
  tile?: {
    bgColor?: string;
    /** A whole address. */
    heroImage?: string;
    heroText?: string;
    heroDate?: string;
    heroAmount?: number;
  };
  details?: {
    faqs?: { question?: string; answer?: string }[];
    /** Simple HTML. */
    info?: string;
    transactions?: BudgetTransaction[];
    spendCategories?: (BudgetCategory | null)[];
    rows?: SecondaryCardRow[];
    category_wise_subscriptions?: SubscriptionCategory[];
    accordion?: {
      title?: string;
      /** Simple HTML. */
      description?: string;
      secondaryCategoryName?: string;
      breakdown?: { logoId?: string; title?: string; amount?: number }[];
    }[];
    month?: string;
    previousMonthSpend?: number;
    budgetVal?: number;
  };
  impact?: CardImpact & {
    info?: string;
    rows?: SecondaryCardRow[];
    next_month_subscriptions?: { title?: string; transactions?: BudgetTransaction[] };
  };
  recommendations?: { info?: string; rows?: SecondaryCardRow[] };
}
