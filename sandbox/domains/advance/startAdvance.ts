import { amountText } from '../../money/ledger';
import { isOnTrial, type Open } from '../../money/open';
import type { Person } from '../../people/person';
import { notify } from '../inbox/inbox';

const SUBSCRIBED = 3;

/**
 * Before new users pay for a plan, the app promises them a message as soon as the cash advance is available. It becomes
 * available once they pay and their bank data has unlocked an amount. Either can come first, because some users link the
 * account with their income later.
 */
export function startAdvance(state: Open<Person>) {
  const { person, detail, now } = state;
  const unlocked = Number(detail.unlockedLoanAmount);
  const isPaying = !!Number(detail.subscriptionFees) && !isOnTrial(state);
  if (!person.getsAdvanceWithPlan || !isPaying || !unlocked || detail.userLoanStatus !== SUBSCRIBED) return;
  person.getsAdvanceWithPlan = false;
  person.isWithoutAdvance = false;
  notify(person, now, {
    title: 'Brella is available now',
    body: `You can withdraw up to ${amountText(unlocked * 100)} before your next payday.`,
    url: 'kivo://withdraw',
  });
}
