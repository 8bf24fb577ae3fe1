import type { UpcomingSpend } from './budgetAnswers';

/** What the backend found in a person's money. Any field can be missing. */
export interface PrimaryCard {
  _id: string;
  /** What it found, in words: "overdraft_likely". */
  cardKey?: string;
  cardName?: string;
  cardLogoId?: string;
  secondaryCategoryLogoId?: string;
  displayDatetime?: string;
  updatedAt?: string;
  /** Simple HTML. */
  generatedComment?: string;
}

/** Cards, or the news that the feed is still being built. */
export type PrimaryCards = PrimaryCard[] | { generatingFeed: boolean };

export interface UpcomingDay {
  date: string;
  projectionLogoId?: string;
  projectedBalance?: number;
  recurrentTransactions?: UpcomingBill[];
}

export type UpcomingBill = Partial<UpcomingSpend> & { secondaryCategoryName?: string };

/** What the coming days bring and leave. */
export interface CardImpact {
  upcomingTransactions?: UpcomingDay[];
}
