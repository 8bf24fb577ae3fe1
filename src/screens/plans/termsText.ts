import { SubscriptionType } from '../../constants/enums';
import { inDollars } from '../../utils/money';

const EMERGENCY_CASH =
  ' Once it is enabled for you, your plan also gives you Brella™, which we call Emergency Cash: money that you have set aside in your linked accounts is there for you before it arrives. It is not a loan. There is no interest, no credit check and no fee, you never have to use it, and it is settled by itself as your funds come in.';

const NOT_ELIGIBLE =
  '<p><b>Please note: you are not eligible for Brella™ now. Subscribing will not give you access to it, and you will not be eligible for refunds.</b></p>';

const DEDUCTION = `<p><b>Auto-deduction of funds</b></p>
<p>You authorize us to settle the funds that you were advanced as money arrives in the accounts on which Brella™ is enabled. There is no due date: we follow the rhythm of your pay, be it daily, twice a month or whenever your benefits come in.</p>`;

interface Subscribed {
  plan?: string | null;
  fees?: string | null;
  isWaitlisted: boolean;
}

/** The terms that the user accepts with this plan, as HTML. */
export function termsText({ plan, fees, isWaitlisted }: Subscribed): string {
  const hasAdvance = plan !== SubscriptionType.BASIC;
  return `<p><b>Subscription</b></p>
<p>Your subscription is <b>${inDollars(fees)} (USD) per month</b>, collected upfront. We collect the fee for the coming month in advance, as soon as we detect funds in your account. That way you avoid a late fee of $5 every month for every missed subscription. The fee pays for the personal financial management services in the Kivo app.${hasAdvance ? EMERGENCY_CASH : ''}</p>
${hasAdvance && isWaitlisted ? NOT_ELIGIBLE : ''}
${hasAdvance ? DEDUCTION : ''}
<p><b>Late Fees (for non-payment of active subscription)</b></p>
<p>Keeping your services on costs us money, also while a subscription isn’t paid.</p>
<ul>
<li>We bill a late fee of $5 for every missed subscription. While it stays unpaid it adds up to $15 over the next 3 months.</li>
<li>After 3 missed subscriptions in a row without any payment, your subscription becomes inactive from the next billing cycle.</li>
<li>If you pay within these 3 months, your subscription becomes active again.</li>
</ul>
<p><b>Transfer Authorization</b></p>
<p>Permission to transfer funds to and from your card.</p>`;
}

/** Shown below the bank account and the card. */
export const AUTHORIZATION =
  'Once you have initiated or authorized them, future transactions for your subscription or for any amount that you owe may be processed by the Dwolla Payment System, Stripe, Checkbook, SolidFi, a partner bank or TabaPay. They may be taken from your primary bank account, your primary debit card and any account that you link later, on schedule, in the future or on a recurring basis. You agree not to dispute transfers that you have authorized with your bank. If you do, we or our partners may inform the Early Warning System.';
