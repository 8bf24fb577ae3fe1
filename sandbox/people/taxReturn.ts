// These field names are the tax partner's.

interface TaxAccount {
  account_type: 'checking' | 'savings';
  account_number: string;
  routing_number: string;
}

interface TaxJurisdiction {
  /** "US" for the federal return, otherwise the state's code. */
  code: string;
  submission_status: string;
  /** Negative if the user owes tax. */
  refund_or_amount_owed_cents?: number;
  refunds?: { refund_method: string; amount_cents: number; account?: TaxAccount }[];
  payment?: { account: TaxAccount };
}

export interface TaxReturn {
  status: string;
  information_disclosure_consent_status: 'consented' | 'declined' | 'not_requested';
  jurisdictions?: TaxJurisdiction[];
}
