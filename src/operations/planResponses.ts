export interface Membership {
  subscription?: {
    status?: string;
    subscriptionFees?: string | number;
    startDate?: string;
    nextPaymentDate?: string;
  };
  subscriptionFees?: string | number;
}
