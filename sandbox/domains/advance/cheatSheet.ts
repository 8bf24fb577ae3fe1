import { amountText } from '../../money/ledger';
import { REQUIRED_INCOME } from './income';

const jobs = 'https://www.usajobs.gov';

/** The most helpful advice comes first. The app replaces "20%" with the user's own percentage. */
export const cheatSheetSections = [
  {
    id: 'linkAccountsWithIncome',
    title: 'Link the account your pay goes to',
    bodyPart1: 'We look for <b>regular income</b>. Link the account where yours arrives.',
    bodyPartDone: 'We found your income. Do you have more of it elsewhere?',
  },
  {
    id: 'linkAccountsWithBills',
    title: 'Link the account you pay bills from',
    bodyPart1: 'Bills that are paid on time speak for you. Link the account that pays them.',
    bodyPartDone: 'We found your bills. Do you pay more of them from another account?',
  },
  {
    id: 'incomeLevel',
    title: 'Raise your monthly income',
    bodyPart1: `Brella needs an income of <b>${amountText(REQUIRED_INCOME)}</b> a month. The months in red were below that.`,
    bodyPartDone: 'Your income is where it needs to be.',
    bodyPart2: 'An extra shift or a side job can close the distance.',
    link: jobs,
  },
  {
    id: 'incomeGaps',
    title: 'Close the gaps in your income',
    bodyPart1: 'Your weakest month was <b>20%</b> short of the income that Brella asks for.',
    bodyPartDone: 'No month of yours was short of income.',
    link: jobs,
  },
  {
    id: 'insufficientIncome',
    title: 'Earn more than you spend',
    bodyPart1: 'This is what was left of your income at the end of each month.',
    bodyPartDone: 'Something was left of your income each month.',
    link: jobs,
  },
  {
    id: 'fluctuatingIncome',
    title: 'Keep your income steady',
    bodyPart1: 'Your income changes a lot from month to month. Steady pay counts for more.',
    bodyPartDone: 'Your income is steady.',
    link: jobs,
  },
  {
    id: 'reduceExpense',
    title: 'Spend less on extras',
    bodyPart1: 'These are the purchases that you can do without most easily.',
    bodyPartDone: 'You spend little on extras.',
  },
  {
    id: 'reduceBills',
    title: 'Lower your bills',
    bodyPart1: 'These bills cost more than the time before. Ask for a better price.',
    bodyPartDone: 'None of your bills has risen.',
  },
  {
    id: 'avoidMultipleLoans',
    title: 'Avoid several loans at a time',
    bodyPart1: 'Pay these back before you take another one.',
    bodyPartDone: 'You have no more than one loan.',
  },
  {
    id: 'accountHistory',
    title: 'Show three months of history',
    bodyPart1: 'We need transactions of three whole months.',
    bodyPartDone: 'Your accounts go back far enough.',
  },
  {
    id: 'bankFees',
    title: 'Stay clear of bank fees',
    bodyPart1: 'This is what your bank charged you.',
    bodyPartDone: 'Your bank charged you nothing last month.',
  },
  {
    id: 'monthlyOverdraftFees',
    title: 'Avoid overdrafts',
    bodyPart1: 'Keep some money in your account, so that a bill never takes it below zero.',
    bodyPartDone: 'You had no overdraft last month.',
  },
  {
    id: 'monthlyInsufficientFundsFees',
    title: 'Avoid payments that bounce',
    bodyPart1: 'Your bank charges a fee when a payment finds too little money.',
    bodyPartDone: 'No payment bounced last month.',
  },
].map((section) => ({ icon: `cheatsheet_${section.id}`, bodyPart2: '', link: '', ...section }));
