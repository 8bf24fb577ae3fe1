/** Tax data in the format of the filing partner. Amounts are in cents. */

interface TaxAccount {
  account_type?: string;
  account_number?: string;
  routing_number?: string;
}

interface PartnerRefund {
  refund_method?: string;
  amount_cents?: number;
  account?: TaxAccount;
}

interface PartnerJurisdiction {
  code: string;
  /** Negative if the user owes tax. */
  refund_or_amount_owed_cents?: number;
  submission_status?: string;
  refunds?: PartnerRefund[] | null;
  payment?: { account?: TaxAccount } | null;
}

export interface PartnerReturn {
  status?: string;
  /** "consented" allows us to show amounts and accounts. */
  information_disclosure_consent_status?: string;
  jurisdictions?: PartnerJurisdiction[];
}

export interface TaxReturns {
  tax_returns?: PartnerReturn[];
}

/** Our own backend's data about the filing. */
export interface TaxFiling {
  /** The partner's page for this user. */
  user_url?: string;
  paymentStatus?: string | boolean | null;
  /** In whole dollars. */
  tipAmount?: number;
  jurisdictionOverrideData?: Record<string, unknown>;
}
