import type { PartnerReturn } from '../../operations/taxResponses';

type Jurisdiction = NonNullable<PartnerReturn['jurisdictions']>[number];

const upper = (text?: string) => text?.toUpperCase();

function toJurisdiction(
  { code, submission_status, payment, ...partner }: Jurisdiction,
  isConsented: boolean,
) {
  const refunds = partner.refunds ?? [];
  const cents = partner.refund_or_amount_owed_cents;
  const amount = isConsented && cents !== undefined ? cents / 100 : null;
  const refund = amount !== null && amount >= 0 ? refunds[0] : undefined;
  const owed = amount !== null && amount < 0 ? payment : undefined;
  return {
    type: code === 'US' ? 'federal' : `state-${code}`,
    code,
    status: upper(submission_status),
    /** In dollars, negative if the user owes tax. */
    amount,
    refunds: refunds.length > 1 ? refunds : null,
    refundMethod: refund?.refund_method ?? null,
    refundAccount: refund?.account ?? null,
    paymentMethod: owed ? 'Direct Debit' : null,
    paymentAccount: owed?.account ?? null,
  };
}

export type TaxJurisdiction = ReturnType<typeof toJurisdiction>;

interface TaxReturn {
  status?: string;
  /** Without the user's consent, amounts, methods and accounts must not be shown. */
  isConsented: boolean;
  jurisdictions?: TaxJurisdiction[];
}

/** Converts the partner's tax return to the app's format. A user without one hasn't started. */
export function taxDataFormatting(partner?: PartnerReturn): TaxReturn {
  if (!partner) return { status: 'NOT_STARTED', isConsented: false, jurisdictions: [] };
  const isConsented = partner.information_disclosure_consent_status === 'consented';
  return {
    status: upper(partner.status),
    isConsented,
    jurisdictions: partner.jurisdictions?.map((jurisdiction) => toJurisdiction(jurisdiction, isConsented)),
  };
}
