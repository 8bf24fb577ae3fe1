/** Taxes as the filing partner tells of them, in the partner's own names. Amounts are whole cents. */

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
  /** Tax that is owed is below zero. */
  refund_or_amount_owed_cents?: number;
  submission_status?: string;
  refunds?: PartnerRefund[] | null;
  payment?: { account?: TaxAccount } | null;
}

export interface PartnerReturn {
  status?: string;
  /** "consented": we may see amounts and accounts. */
  information_disclosure_consent_status?: string;
  jurisdictions?: PartnerJurisdiction[];
}

export interface TaxReturns {
  tax_returns?: PartnerReturn[];
}

/** What our own backend keeps of the filing. */
export interface TaxFiling {
  /** The partner's page for this person. */
  user_url?: string;
  paymentStatus?: string | boolean | null;
  /** Whole dollars. */
  tipAmount?: number;
  jurisdictionOverrideData?: Record<string, unknown>;
}
