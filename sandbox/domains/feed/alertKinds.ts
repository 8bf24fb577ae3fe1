import type { Person } from '../../people/person';
import type { alerts } from '../budget/alerts';

/** The cards that belong to each switch under "Feed alerts", by card key. All other cards always appear. */
const cardKeys: Record<keyof typeof alerts, string[]> = {
  overdraft: ['overdraft_likely', 'low_balance_alert'],
  bankFees: ['overdraft_fee_charged', 'atm_withdrawal_fee_charged', 'nsf_fee_charged', 'repeated_fees'],
  billsAndSubscriptions: [
    ...['bill_paid', 'upcoming_payment', 'bill_increased', 'bill_compared', 'paid_more', 'rent_increased'],
    ...['overpaid_subscription', 'new_subscription'],
  ],
  spend: [
    ...['spent', 'weekly_spends', 'category_spends', 'spends_by_month', 'monthly_spends_a'],
    ...['monthly_spends_b', 'budget_reached', 'income_and_spends', 'income_and_spends_b'],
    ...['month_budget', 'next_budget'],
  ],
  duplicatePayment: [],
  income: ['income_deposited', 'payday'],
  creditMonitoring: ['credit_score', 'credit_usage'],
  identityTheft: ['identity_alert'],
  tax: [],
};

/** Whether the user wants cards of this kind in the feed. */
export const isWanted = ({ alertsOff }: Person, { cardKey }: { cardKey: string }): boolean =>
  !Object.entries(cardKeys).some(([kind, keys]) => alertsOff.has(`feed.${kind}`) && keys.includes(cardKey));
