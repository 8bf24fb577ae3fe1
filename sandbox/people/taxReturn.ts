// The partner’s own names.

interface TaxAccount {
  account_type: 'checking' | 'savings';
  account_number: string;
  routing_number: string;
}

interface TaxJurisdiction {
  /** "US", or the state's. */
  code: string;
  submission_status: string;
  /** Tax that is owed is below zero. */
  refund_or_amount_owed_cents?: number;
  refunds?: { refund_method: string; amount_cents: number; account?: TaxAccount }[];
  payment?: { account: TaxAccount };
}

export interface TaxReturn {
  status: string;
  information_disclosure_consent_status: 'consented' | 'declined' | 'not_requested';
  jurisdictions?: TaxJurisdiction[];
}
