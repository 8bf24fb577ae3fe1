import type { Open } from '../../money/open';
import { type CreditAccount, type CreditFile, usualFile } from '../../people/creditFile';
import type { Person } from '../../people/person';
import { DAY, dayOf, momentOf, monthsAfter } from '../../time';
import { simulateScoreOptions } from './simulation';

const SHOWN_MONTHS = 24;

/** Days in the credit files are counted back from the sandbox's start. */
const start = Date.now();
export const daysBefore = (days: number): number => start - days * DAY;

/** The time of a monthly report. Number 0 is the latest one before the sandbox's start, negative numbers are older. */
const reportAt = (number: number) => monthsAfter(new Date(daysBefore(3)), number).getTime();

function reportsSince(now: number): number {
  let count = 0;
  while (reportAt(count + 1) <= now) count += 1;
  return count;
}

const names = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

export const fileOf = ({ person }: Open<Person>): CreditFile => person.credit ?? usualFile;
export const reportKeyOf = ({ detail }: Open): string => `report-${detail.userId}`;

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
const isCard = ({ kind }: CreditAccount) => kind === 'CreditCard' || kind === 'ChargeAccount';
export const cardsOf = ({ accounts }: CreditFile) => accounts.filter((one) => isCard(one) && !one.isClosed);
const wholeDollars = (cents: number) => Math.round(cents / 100);
const formatted = (cents: number) => `${cents < 0 ? '-' : ''}$${Math.abs(wholeDollars(cents))}`;

const rated = (value: number, [excellent, good, fair]: [number, number, number]) =>
  value >= excellent ? 'Excellent' : value >= good ? 'Good' : value >= fair ? 'Fair' : 'Poor';
const scoreStatus = (score: number) => rated(score, [740, 670, 580]);

const monthsOf = ({ years }: CreditAccount) => Math.max(1, Math.round(years * 12));
const lateOf = ({ late = {} }: CreditAccount) => Object.values(late).filter((tag) => tag !== 'N/A');

/** The payment status of each month, grouped by year, oldest first. */
function yearWiseData(account: CreditAccount, now: number) {
  const years: Record<string, { month: string; tag: string }[]> = {};
  const [today, first] = [new Date(now), new Date(start)];
  const passed = (today.getFullYear() - first.getFullYear()) * 12 + today.getMonth() - first.getMonth();
  for (let ago = Math.min(monthsOf(account) + passed, SHOWN_MONTHS); ago >= 1; ago--) {
    const month = new Date(today.getFullYear(), today.getMonth() - ago, 1);
    const year = String(month.getFullYear());
    years[year] ??= [];
    years[year].push({ month: names[month.getMonth()]!, tag: account.late?.[ago - passed] ?? 'OK' });
  }
  return years;
}

function debtAnalysis({ accounts }: CreditFile, now: number) {
  const open = accounts.filter(({ isClosed }) => !isClosed);
  const categoryData: Record<string, object[]> = {};
  for (const account of open) {
    const late = lateOf(account).length;
    categoryData[account.kind] ??= [];
    categoryData[account.kind]!.push({
      creditorName: account.name,
      balance: wholeDollars(account.balance),
      monthlypayments: wholeDollars(account.monthly),
      paymentHistory: late ? 'Late' : 'On time',
      paymentHistoryRecord: `${late} of ${monthsOf(account)} payments late`,
      yearWiseData: yearWiseData(account, now),
    });
  }
  return {
    totalOpenBalance: sum(open.map(({ balance }) => balance)) / 100,
    monthlyDebtPayments: sum(open.map(({ monthly }) => monthly)) / 100,
    categoryData,
  };
}

function factors(file: CreditFile) {
  const { accounts, inquiries, collections = 0, publicRecords = 0 } = file;
  const open = accounts.filter(({ isClosed }) => !isClosed);
  const cards = cardsOf(file);
  const months = sum(accounts.map(monthsOf));
  const late = sum(accounts.map((account) => lateOf(account).length));
  const onTime = Math.floor(((months - late) / months) * 100);
  const [used, limit] = [sum(cards.map(({ balance }) => balance)), sum(cards.map((card) => card.limit ?? 0))];
  const usage = limit ? Math.max(0, Math.round((used / limit) * 100)) : 0;
  const age = Math.floor(sum(open.map(({ years }) => years)) / open.length);
  const closed = accounts.length - open.length;
  const high = { impact: 'High Impact' };
  const low = { impact: 'Low Impact' };
  return {
    onTimePayments: {
      header: 'On-Time Payments',
      value: `${onTime}%`,
      status: rated(onTime, [100, 98, 97]),
      ...high,
      latePaymentsCount: late,
      tips: {
        main_content: 'Lenders look first at whether bills were paid when they were due.',
        pro_tip: 'Let at least the smallest payment leave by itself each month.',
        what_this_means:
          'One late payment stays in your report for seven years.\nIts weight fades long before.',
        how_we_get: 'Payments made on time, divided by all payments that your creditors have reported.',
      },
    },
    creditUsage: {
      header: 'Credit Usage',
      value: `${usage}%`,
      status: rated(-usage, [-9, -29, -49]),
      ...high,
      amount: `$${wholeDollars(used)}`,
      creditLimit: wholeDollars(limit),
      tips: {
        main_content: 'How much of what your cards allow you have used.',
        pro_tip: 'Pay a card before its statement is written: that is the balance which the bureau hears of.',
        what_this_means: 'Lenders prefer customers who use less than 30% of their limits.',
        how_we_get: 'The balances of your open cards, divided by their limits.',
      },
    },
    derogatoryRemarks: {
      header: 'Derogatory Remarks',
      value: String(collections),
      status: rated(-collections - publicRecords, [0, -1, -3]),
      ...high,
      publicRecords: String(publicRecords),
      tips: {
        main_content: 'Debts that went to a collector, and what courts have on record.',
        what_this_means: 'A remark can keep a lender from saying yes, whatever else is in your report.',
      },
    },
    creditAge: {
      header: 'Credit Age',
      value: `${age} yrs`,
      status: rated(age, [9, 6, 4]),
      ...low,
      tips: {
        main_content: 'The longer your accounts have been open, the more there is to go by.',
        pro_tip: 'Keep your oldest card, even if you hardly use it.',
        how_we_get: 'The ages of your open accounts, added up and divided by their number.',
      },
    },
    totalAccounts: {
      header: 'Total Accounts',
      value: String(accounts.length),
      status: rated(accounts.length, [11, 7, 4]),
      ...low,
      closedAccount: String(closed),
      tips: {
        main_content: 'Several kinds of credit, all in good order, speak for you.',
        what_this_means: 'Closed accounts stay in your report for up to ten years.',
      },
    },
    creditInquiries: {
      header: 'Credit Inquiries',
      value: String(inquiries.length),
      status: rated(-inquiries.length, [0, -2, -5]),
      ...low,
      inquiries: inquiries.map(([name, type, days]) => ({
        name,
        type,
        date: dayOf(daysBefore(days)),
      })),
      tips: {
        main_content: 'Each time you apply for credit, the lender asks the bureau about you.',
        pro_tip: 'Compare offers within two weeks: they count as one inquiry.',
      },
    },
  };
}

const listed = (accounts: CreditAccount[], reportedAt: number) =>
  accounts.map(({ name, balance }, index) => ({
    name,
    reportedDate: dayOf(reportedAt - (index % 20) * DAY),
    amount: formatted(balance),
  }));

/** The credit file in the format that the app reads. */
export function summaryOf(state: Open<Person>) {
  const { now, detail } = state;
  const file = fileOf(state);
  const [score] = file.scores;
  const reports = reportsSince(now);
  const reportedAt = reportAt(reports);
  const lastUpdatedAt = momentOf(reportedAt);
  const common = { lastUpdatedAt, reportKey: reportKeyOf(state), simulateScoreOptions };
  const cards = cardsOf(file);
  const known = {
    ...common,
    balance: sum(cards.map(({ balance }) => balance)) / 100,
    debtAnalysis: debtAnalysis(file, now),
    accounts: {
      loans: listed(
        file.accounts.filter((one) => !isCard(one) && !one.isClosed),
        reportedAt,
      ),
      creditCards: listed(cards, reportedAt),
    },
  };
  if (!score) return { ...known, score: { value: 0, status: 'NA' } };
  const first = file.scores.findLast((earlier) => earlier !== undefined) ?? score;
  return {
    ...known,
    score: { value: score, status: scoreStatus(score) },
    factors: factors(file),
    creditProgress: {
      progressSinceJoin: score - first,
      // Reports since the sandbox's start repeat the latest score.
      scoreHistory: [...Array<number>(reports).fill(score), ...file.scores].map((creditScore, index) => ({
        scoreMetrics: { creditScore },
        createdAt: momentOf(reportAt(reports - index)),
      })),
      joinedAt: detail.signupDate,
    },
  };
}
