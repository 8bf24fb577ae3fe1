import { dollars, type Entry, total } from '../../money/ledger';
import type { Open } from '../../money/open';
import { DAY, dayOf, momentOf } from '../../time';
import { bankEntries, income, monthlyIncome, paidIn, REQUIRED_INCOME, spent } from './income';

const STEADY_PERCENT = 20;

interface Month {
  monthYear: string;
  amount: number;
}

const monthOf = (at: number) => dayOf(at).slice(0, 7);

/** The last three complete months as "2026-03", oldest first. */
function lastMonths(now: number): string[] {
  const today = new Date(now);
  return [3, 2, 1].map((ago) => monthOf(new Date(today.getFullYear(), today.getMonth() - ago, 1).getTime()));
}

const percentOf = (part: number, whole: number) => (whole ? Math.round((part / whole) * 100) : 0);

const changes = (months: Month[]) =>
  months.map((month, index) => {
    const previous = months[index - 1]?.amount ?? 0;
    return { ...month, perChange: percentOf(month.amount - previous, previous), perChangeShow: previous > 0 };
  });

const purchaseOf = ({ name, category, cents, at }: Entry) => ({
  merchantname: name,
  amount: dollars(cents),
  date: momentOf(at),
  secondaryCategory: category,
  secondaryCategory_image: category.toLowerCase(),
});

/** Bills that cost more than the previous time. */
function risenBills(bills: Entry[]) {
  return [...new Set(bills.map(({ name }) => name))].flatMap((name) => {
    const [last, previous] = bills.filter((bill) => bill.name === name).sort((a, b) => b.at - a.at);
    if (!last || !previous || last.cents <= previous.cents) return [];
    return {
      merchantName: name,
      merchantLogoId: name.toLowerCase().replace(/\W+/g, '-'),
      amount: dollars(last.cents),
      date: momentOf(last.at),
      percentagechange: percentOf(last.cents - previous.cents, previous.cents),
    };
  });
}

/** What the linked accounts show about the user's income, bills and fees, and which goals are met. */
export function metrics(state: Open) {
  const { wallet, ledger, now } = state;
  const months = lastMonths(now);
  const monthly = (entries: Entry[]): Month[] =>
    months.map((monthYear) => ({
      monthYear,
      amount: dollars(total(entries.filter(({ at }) => monthOf(at) === monthYear))),
    }));

  const out = spent(state);
  const recent = ({ at }: Entry) => at > now - 60 * DAY;
  const earned = monthly(income(state));
  const costs = monthly(out);
  const left = earned.map(({ monthYear, amount }, index) => ({
    monthYear,
    amount: Math.round((amount - costs[index]!.amount) * 100) / 100,
  }));
  const needed = dollars(REQUIRED_INCOME);
  const gap = percentOf(needed - Math.min(needed, ...earned.map(({ amount }) => amount)), needed);
  const swings = changes(earned);

  const feesNamed = (name: string) => monthly(out.filter((entry) => entry.name === name));
  const [overdraft, missed, other] = ['Overdraft fee', 'Insufficient funds fee', 'Monthly service fee'].map(
    feesNamed,
  ) as [Month[], Month[], Month[]];
  const hasAny = (list: Month[]) => list.some(({ amount }) => amount > 0);
  const feeGoal = (...lists: Month[][]) => ({
    showScreen: lists.some(hasAny),
    done: lists.every((list) => !list.at(-1)?.amount),
  });

  const extras = out.filter(
    (entry) => recent(entry) && ['Restaurants', 'Entertainment'].includes(entry.category),
  );
  const risen = risenBills(out.filter(({ isRecurring }) => isRecurring));
  const loans = bankEntries(state).filter((entry) => entry.category === 'Loan' && recent(entry));
  const histories = wallet.accounts.map(({ id, institutionId, bankName, mask }) => ({
    institution_id: institutionId,
    institution_name: bankName,
    mask,
    monthlyData: months.map((monthYear) => ({
      monthYear,
      accnt_history: ledger.of(id).some(({ at }) => monthOf(at) === monthYear),
    })),
  }));

  return {
    monthlyIncome: {
      linkAccountsWithIncome: { showScreen: true, done: paidIn(state).length > 0 },
      linkAccountsWithBills: { showScreen: true, done: out.some(({ isRecurring }) => isRecurring) },
      incomeLevel: {
        showScreen: true,
        done: monthlyIncome(state) >= REQUIRED_INCOME,
        data: { monthlyData: earned, cutoffIncome: needed },
      },
      incomeGaps: {
        showScreen: true,
        done: gap === 0,
        data: { monthlyData: earned, cutoffIncome: needed, perDiff: gap },
      },
      insufficientIncome: {
        showScreen: true,
        done: left.every(({ amount }) => amount > 0),
        data: { monthlyData: left },
      },
      fluctuatingIncome: {
        showScreen: true,
        done: swings.every(({ perChange }) => Math.abs(perChange) <= STEADY_PERCENT),
        data: { monthlyData: swings },
      },
      bankFees: feeGoal(overdraft, missed, other),
    },
    monthlyAccountHistoryFlag: {
      showScreen: true,
      done:
        histories.length > 0 &&
        histories.every(({ monthlyData }) => monthlyData.every(({ accnt_history }) => accnt_history)),
      data: histories,
    },
    monthlyOverdraftFees: { ...feeGoal(overdraft), data: { monthlyData: overdraft } },
    monthlyInsufficientFundsFees: { ...feeGoal(missed), data: { monthlyData: missed } },
    bankFees: {
      monthlyOverdraftFees: { data: { monthlyData: overdraft } },
      monthlyInsufficientFundsFees: { data: { monthlyData: missed } },
      monthlyOtherBankFees: { data: { monthlyData: other } },
    },
    reduceExpense: {
      showScreen: true,
      done: total(extras) <= total(out.filter(recent)) / 50,
      data: extras.map(purchaseOf),
    },
    reduceBills: { showScreen: true, done: risen.length === 0, data: risen },
    avoidMultipleLoans: {
      showScreen: true,
      done: loans.length < 2,
      data: loans.map(({ name, cents, at }) => ({
        loan_product_image: name.toLowerCase(),
        loan_product_name: name,
        amount: dollars(cents),
        date: momentOf(at),
      })),
    },
  };
}
