/** The credit bureau's data about a user. Amounts are in dollars. Texts can start with "$" or "-$". */
export type Amount = number | string;

export interface FactorTips {
  main_content?: string;
  pro_tip?: string;
  what_this_means?: string;
  how_we_get?: string;
}

/** Something that affects the credit score. */
export interface CreditFactor {
  /** The factor's name, which also decides which screen explains it. */
  header?: string;
  value?: string;
  /** "Poor", "Fair", "Good" or "Excellent". */
  status?: string;
  /** Only "High Impact" has a meaning. */
  impact?: string;
  tips?: FactorTips;
}

export interface CreditInquiry {
  name?: string;
  type?: string;
  date?: string;
}

export interface CreditFactors {
  onTimePayments?: CreditFactor & { latePaymentsCount?: Amount };
  creditUsage?: CreditFactor & { amount?: Amount; creditLimit?: Amount };
  derogatoryRemarks?: CreditFactor & { publicRecords?: string };
  creditAge?: CreditFactor;
  totalAccounts?: CreditFactor & { closedAccount?: string };
  creditInquiries?: CreditFactor & { inquiries?: CreditInquiry[] };
}

export interface ReportedAccount {
  name?: string;
  reportedDate?: string;
  amount?: string;
}

export interface PaymentMonth {
  month: string;
  /** "OK", or the problem with the payment of this month. */
  tag?: string;
}

export interface DebtCreditor {
  creditorName?: string;
  balance?: Amount;
  monthlypayments?: Amount;
  paymentHistory?: string;
  paymentHistoryRecord?: string;
  yearWiseData?: Record<string, PaymentMonth[]>;
}

export interface DebtAnalysis {
  totalOpenBalance?: Amount;
  monthlyDebtPayments?: Amount;
  categoryData?: Record<string, DebtCreditor[]>;
}

export interface SimulationTip {
  score_decrease?: string;
  score_increase?: string;
  cant_simulate?: string;
}

/** A change that the user can try in the score simulation. */
export interface SimulateOptionDetail {
  key: string;
  /** "Boolean", "Number" or another type of input. */
  type?: string;
  /** Some options have their tips in a nested object. */
  tips?: SimulationTip & Record<string, SimulationTip | string | undefined>;
}

export interface CreditSummary {
  /** The status "NA" means too little data for a score. No status means that there is no score yet. */
  score?: { value?: number | string; status?: string };
  lastUpdatedAt?: string;
  /** Has to be sent with each simulation. */
  reportKey?: string;
  /** The total of all cards. */
  balance?: Amount;
  factors?: CreditFactors;
  creditProgress?: {
    progressSinceJoin?: number;
    /** Newest first. */
    scoreHistory?: { scoreMetrics?: { creditScore?: number }; createdAt?: string }[];
    joinedAt?: string;
  };
  debtAnalysis?: DebtAnalysis;
  accounts?: { loans?: ReportedAccount[]; creditCards?: ReportedAccount[] };
  simulateScoreOptions?: SimulateOptionDetail[];
}

export interface CreditAlert {
  alertType?: string;
  createdAt?: string;
  alertDetails?: Record<string, unknown>;
}
