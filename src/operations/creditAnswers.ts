/** What the credit bureau has about a person. Amounts are dollars; as text they may begin with "$" or "-$". */
export type Amount = number | string;

export interface FactorTips {
  main_content?: string;
  pro_tip?: string;
  what_this_means?: string;
  how_we_get?: string;
}

/** One thing that moves the score. */
export interface CreditFactor {
  /** Names it, and says which page is about it. */
  header: string;
  value?: string;
  /** "Poor", "Fair", "Good" or "Excellent". */
  status?: string;
  /** "High Impact", or anything else. */
  impact?: string;
  tips?: FactorTips;
}

export interface CreditInquiry {
  name: string;
  type: string;
  date: string;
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
  name: string;
  reportedDate?: string;
  amount: string;
}

export interface PaymentMonth {
  month: string;
  /** "OK", or what was wrong. */
  tag: string;
}

export interface DebtCreditor {
  creditorName: string;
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

/** What the backend knows about one change that can be tried out. */
export interface SimulateOptionDetail {
  key: string;
  /** "Boolean", "Number" or another word. */
  type?: string;
  /** Of some changes the tips lie one level deeper. */
  tips?: SimulationTip & Record<string, SimulationTip | string | undefined>;
}

export interface CreditSummary {
  /** "NA" as status: there is too little data. Without a status there is no score yet. */
  score?: { value?: number | string; status?: string };
  lastUpdatedAt?: string;
  /** Goes back with each simulation. */
  reportKey?: string;
  /** Of all cards. */
  balance?: Amount;
  factors?: CreditFactors;
  creditProgress?: {
    progressSinceJoin?: number;
    /** The newest first. */
    scoreHistory?: { scoreMetrics?: { creditScore?: number }; createdAt: string }[];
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
