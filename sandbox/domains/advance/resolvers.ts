import { type Context, caller, type Input, open } from '../../context';
import { lateFees, mayWaive } from '../../money/dues';
import type { Entry } from '../../money/ledger';
import type { Open } from '../../money/open';
import { SERVICE } from '../../money/wallet';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { DAY } from '../../time';
import { transactionRecord } from '../wallet/transactions';
import { cheatSheetSections } from './cheatSheet';
import { monthlyIncome, paidIn, REQUIRED_INCOME, spent } from './income';
import { metrics } from './metrics';
import { startAdvance } from './startAdvance';

const [WAITLISTED, QUALIFIED, SUBSCRIBED, HELD_BACK] = [1, 2, 3, 9];

const REVIEW_DAYS = 60;
const EXPENSES = ['bill', 'subscription', 'track-expense'];
const hardships = ['Lost my job', 'Medical emergency', 'Unexpected expense', 'Reduced hours', 'Other'];

/**
 * Decides whether the user qualifies for the cash advance. Without any income it reports an error, unless `force` asks
 * for a decision.
 */
function evaluate(state: Open<Person>, force: boolean): number {
  const { detail } = state;
  const before = detail.userLoanStatus;
  // Blocked users and users who are still signing up keep their status.
  if (![WAITLISTED, QUALIFIED, SUBSCRIBED].includes(before)) return before;
  if (!force && !paidIn(state).length)
    throw new Refusal('We found no account that your income goes to.', 'PRIMARY_ACCOUNT_MISSING');
  if (monthlyIncome(state) < REQUIRED_INCOME) detail.userLoanStatus = WAITLISTED;
  else if (before === QUALIFIED && state.person.isHeldBack) detail.userLoanStatus = HELD_BACK;
  else {
    if (before === WAITLISTED) detail.userLoanStatus = detail.subscriptionPlan ? SUBSCRIBED : QUALIFIED;
    detail.unlockedLoanAmount ||= 100;
    detail.qualifiedLoanAmount ||= 250;
    startAdvance(state);
  }
  return detail.userLoanStatus;
}

/** Transactions of the last 60 days, latest first. */
function listed(state: Open, entries: Entry[], side: 'from' | 'to') {
  return entries
    .filter(({ at }) => at > state.now - REVIEW_DAYS * DAY)
    .sort((a, b) => b.at - a.at)
    .map((entry) => {
      const record = transactionRecord(state, entry, entry[side]);
      return { ...record, amount: Math.abs(record.amount) };
    });
}
const detected = (state: Open) => ({
  income: listed(state, paidIn(state), 'to'),
  bills: listed(state, spent(state), 'from'),
});

/**
 * Saves the payers or payees of the transactions that the user selected. Later transactions with them count as the same
 * kind.
 */
function saveReview(state: Open, list: 'income' | 'bills', selected: unknown, kind: string) {
  const known = detected(state)[list];
  const ids = Array.isArray(selected) ? selected.map((transaction) => transaction?._id) : [];
  const chosen = known.filter(({ _id }) => ids.includes(_id));
  if (!chosen.length || chosen.length < ids.length)
    throw new Refusal('Please choose from your transactions.');
  state.wallet.reviews.set(kind, new Set(chosen.map(({ name }) => name)));
  return { success: true };
}

interface Score {
  score: number;
  scoreId: string;
  probability: number;
}

export const advance = {
  evalUserQualification(
    { cheatSheetSections: withSections, force }: { cheatSheetSections?: boolean; force?: boolean },
    context: Context,
  ) {
    const state = open(context);
    const userLoanStatus = evaluate(state, !!force);
    if (!withSections) return { userLoanStatus };
    return {
      userLoanStatus,
      monthly_features_dict: { ...metrics(state), cheatSheetSections },
      err_msg: state.person.isExceptional ? 'Underwriting Exception: no rule applies' : null,
    };
  },
  reEvalUserQualification: (_: unknown, context: Context) => ({
    userLoanStatus: evaluate(open(context), true),
  }),

  saveProsperasScore({ input }: Input<Score>) {
    const { score, scoreId, probability } = input ?? {};
    if (!Number.isFinite(score) || !Number.isFinite(probability) || !scoreId)
      throw new Refusal('This is no score.');
    return { success: true };
  },

  getUsersIncomeBills: (_: unknown, context: Context) => detected(open(context)),
  userIncomeReview({ input }: Input<{ incomeTransactions: unknown }>, context: Context) {
    const state = open(context);
    const result = saveReview(state, 'income', input?.incomeTransactions, 'income');
    state.detail.userIncomeReviewed = true;
    return result;
  },
  userBillsReview({ input }: Input<{ billsTransactions: unknown; expenseType: string }>, context: Context) {
    const state = open(context);
    const { billsTransactions, expenseType = '' } = input ?? {};
    if (!EXPENSES.includes(expenseType)) throw new Refusal('Unknown kind of expense');
    const result = saveReview(state, 'bills', billsTransactions, expenseType);
    state.detail.userBillsReviewed = true;
    return result;
  },

  getLateFeeWaiverCategories: (_: unknown, context: Context) => ({
    feeWaiverCategories: hardships,
    lateFees: lateFees(open(context)),
  }),
  submitLateFeeWaiver(
    { input }: Input<{ amount: number; reason: string | null; category: string }>,
    context: Context,
  ) {
    const state = open(context);
    const { ledger, funds } = state;
    const cents = -ledger.balance(funds.lateFees);
    const { amount, reason, category = '' } = input ?? {};
    if (!hardships.includes(category) || (category === 'Other' && !reason?.trim()))
      throw new Refusal('Please tell us about your hardship.');
    // The app adds up the fees itself and sends the total in dollars.
    if (!cents || Math.round((amount ?? 0) * 100) !== cents || !mayWaive(state))
      throw new Refusal('These late fees can not be waived.');
    ledger.move({
      kind: 'waiver',
      from: SERVICE,
      to: funds.lateFees,
      cents,
      at: state.now,
      name: 'Late fees waived',
      note: reason ?? undefined,
    });
    return { success: true };
  },

  updateRatingReviewsCount(_: unknown, context: Context) {
    const { detail } = caller(context);
    detail.requestedRatingReviews = Number(detail.requestedRatingReviews ?? 0) + 1;
    return detail;
  },
};
