interface Offer {
  /** Shown on the right of the row, unless `showIcon` is set. */
  showText?: string;
  showIcon?: string;
  /** In dollars, for each withdrawal to a debit card. Nobody is charged this fee, so no text mentions it. */
  debitTransferFee?: number;
}

const included: Offer = { showIcon: 'tick' };
const missing: Offer = { showText: 'Not included' };
const everywhere = { basic: included, plus: included, pro: included };
const paidOnly = { basic: missing, plus: included, pro: included };

/** The comparison of the plans, with one row for each feature. */
export const planFeatures = {
  Brella: {
    title: 'Brella™',
    description: 'Cash for emergencies, without interest or credit checks',
    basic: missing,
    plus: { showText: 'Get upto $100' },
    pro: { showText: 'Get upto $250' },
  },
  WalletAdd: {
    title: 'Kivo wallet',
    description: 'Add money',
    itemsList: ['From your bank account or debit card'],
    basic: { showText: 'Free' },
    plus: { showText: 'Free' },
    pro: { showText: 'Free' },
  },
  WalletWithdraw: {
    description: 'Withdraw money',
    itemsList: ['To your bank in 3 to 5 business days', 'To your debit card within minutes'],
    basic: { showText: 'Free', debitTransferFee: 4 },
    plus: { showText: 'Free', debitTransferFee: 2.49 },
    pro: { showText: 'Free', debitTransferFee: 0.99 },
  },
  WalletSendMoney: {
    description: 'Send money to friends and family',
    basic: { showText: 'Free' },
    plus: { showText: 'Free' },
    pro: { showText: 'Free' },
  },
  BFF: {
    title: 'Budget and insights',
    description: 'Know what comes in, what goes out and what is left',
    itemsList: ['Monthly budget', 'Personal feed'],
    subItemsListDetails: {
      'Monthly budget': ['Upcoming bills', 'Balance of the days ahead'],
      'Personal feed': ['Alerts before an overdraft', 'Savings tips (coming soon)'],
    },
    ...everywhere,
  },
  Tax: {
    title: 'Tax filing',
    description: 'Federal and state returns from your phone',
    ...everywhere,
  },
  Giftcards: {
    title: 'Gift cards',
    description: 'Pay with your balance at shops and restaurants',
    ...everywhere,
  },
  Cashback: {
    title: 'Cash back',
    description: 'Earn when you pay with a linked card',
    ...everywhere,
  },
  Creditscore: {
    title: 'Credit score',
    description: 'Follow your score and see what moves it',
    ...paidOnly,
  },
  IDP: {
    title: 'Identity protection',
    description: '$1M insurance, and alerts when your data turns up where it shouldn’t',
    ...paidOnly,
  },
  SNPL: {
    title: 'Shop now, pay later',
    description: 'Split a purchase into four parts',
    itemsList: ['At selected shops (coming soon)'],
    ...paidOnly,
  },
  Insurance: {
    title: 'Car insurance',
    description: 'Compare offers and save by driving well',
    ...everywhere,
  },
};
