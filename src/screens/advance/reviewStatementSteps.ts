type Event = `(KA) ${string}`;

interface ReviewStep {
  id: 'income' | 'bills' | 'subscriptions' | 'track-expenses';
  pageTitle: string;
  subTitle: string;
  expenseType: string;
  list: 'income' | 'bills';
  events: Record<'opened' | 'searched' | 'addBank' | 'continue', Event>;
}

const subTitleFor = (what: string) => `Please select ${what} transactions so we can qualify you accurately`;

/** The pages of the review. On the last three, the user selects different kinds of the same payments. */
export const reviewStatementSteps: readonly ReviewStep[] = [
  {
    id: 'income',
    pageTitle: 'Select income',
    subTitle: subTitleFor('income'),
    expenseType: 'income',
    list: 'income',
    events: {
      opened: '(KA) Opened Select Income Screen',
      searched: '(KA) Searched Income Transactions Select Income Screen',
      addBank: '(KA) Clicked Add Accounts With More Income',
      continue: '(KA) Clicked Continue Select Income Screen',
    },
  },
  {
    id: 'bills',
    pageTitle: 'Select bills',
    subTitle: subTitleFor('bills'),
    expenseType: 'bill',
    list: 'bills',
    events: {
      opened: '(KA) Opened Select Bills Screen',
      searched: '(KA) Searched Bills Transactions Select Bills Screen',
      addBank: '(KA) Clicked Add Accounts With More Income',
      continue: '(KA) Clicked Continue Select Bills Screen',
    },
  },
  {
    id: 'subscriptions',
    pageTitle: 'Select subscriptions',
    subTitle: subTitleFor('subscriptions'),
    expenseType: 'subscription',
    list: 'bills',
    events: {
      opened: '(KA) Opened Select Subscriptions Screen',
      searched: '(KA) Searched Subscriptions Select Subscriptions Screen',
      addBank: '(KA) Clicked Add Accounts With Subscriptions',
      continue: '(KA) Clicked Continue Select Subscriptions Screen',
    },
  },
  {
    id: 'track-expenses',
    pageTitle: 'Any other expenses',
    subTitle: subTitleFor('any other expenses'),
    expenseType: 'track-expense',
    list: 'bills',
    events: {
      opened: '(KA) Opened Any Other Expenses Screen',
      searched: '(KA) Searched Subscriptions Any Other Expenses Screen',
      addBank: '(KA) Clicked Add accounts with other expenses',
      continue: '(KA) Clicked Continue Any Other Expenses Screen',
    },
  },
];

export const LAST_STEP = reviewStatementSteps.length - 1;
