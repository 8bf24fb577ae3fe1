import { type History, noIncome, steady } from './history';

interface Account {
  id: string;
  name: string;
  mask: string;
  subtype: 'checking' | 'savings';
}

export interface Bank {
  id: string;
  name: string;
  accounts: Account[];
  /** Shown in the list of test banks: what happens when a user links this bank. */
  story?: string;
  /** Linking the accounts fails with this backend error. */
  refusal?: [code: string, message: string];
  /** Transactions from before the bank was linked. The default is `steady`. */
  history?: History;
  /** How long the backend needs to import the accounts and transactions after linking. */
  importMinutes?: number;
}

const checking = (id: string, mask: string, name = 'Everyday Checking'): Account => ({
  id,
  name,
  mask,
  subtype: 'checking',
});
const savings = (id: string, mask: string): Account => ({
  id,
  name: 'Rainy Day Savings',
  mask,
  subtype: 'savings',
});

/** Seeded users have accounts at the first banks of this list, so new banks go to the end. */
export const banks: Bank[] = [
  { id: 'ins_harbor', name: 'Harbor Bank', accounts: [checking('acc_harbor_1', '4821')] },
  { id: 'ins_prairie', name: 'Prairie Credit Union', accounts: [checking('acc_prairie_1', '0093')] },
  { id: 'ins_summit', name: 'Summit Federal', accounts: [checking('acc_summit_1', '7710')] },
  {
    id: 'ins_oldmill',
    name: 'Old Mill Savings',
    accounts: [checking('acc_oldmill_1', '3306')],
    story: 'Linked, but money can’t be moved to it',
  },
  {
    id: 'ins_juniper',
    name: 'Juniper Bank',
    story: 'Linked, with two accounts',
    accounts: [
      checking('acc_juniper_1', '2255', 'Premier Rewards Interest Checking for Households'),
      savings('acc_juniper_2', '2263'),
    ],
  },
  {
    id: 'ins_riverbend',
    name: 'Riverbend Savings Bank',
    story: 'Linked, but it is a savings account only',
    accounts: [savings('acc_riverbend_1', '5510')],
  },
  {
    id: 'ins_quarry',
    name: 'Quarry Community Bank',
    story: 'Linked, but no income arrives there',
    accounts: [checking('acc_quarry_1', '8144')],
    history: noIncome,
  },
  {
    id: 'ins_tidewater',
    name: 'Tidewater Bank',
    story: 'Takes an hour to be read',
    accounts: [checking('acc_tidewater_1', '6027')],
    importMinutes: 60,
  },
  {
    id: 'ins_lantern',
    name: 'Lantern Credit Union',
    story: 'Linked by somebody else',
    accounts: [checking('acc_lantern_1', '9035')],
    refusal: ['ACCOUNT_LINKED_TO_OTHER_USER', 'This account belongs to another person.'],
  },
  {
    id: 'ins_marble',
    name: 'Marble Trust',
    story: 'Under review: signs out',
    accounts: [checking('acc_marble_1', '1178')],
    refusal: ['ACCOUNT_UNDER_REVIEW', 'We are looking at this account.'],
  },
  {
    id: 'ins_orchard',
    name: 'Orchard National Bank',
    story: 'Belongs to another name',
    accounts: [checking('acc_orchard_1', '3460')],
    refusal: ['VERIFICATION_CHECK_FAILED', 'The names don’t match.'],
  },
  {
    id: 'ins_granite',
    name: 'Granite State Savings & Loan Association of the Northern Plains',
    story: 'Not supported',
    accounts: [checking('acc_granite_1', '7702')],
    refusal: ['UNSUPPORTED_INSTITUTION', 'We don’t support this bank.'],
  },
];

export const historyOf = ({ history = steady }: Bank): History => history;

/** Accounts at this bank can be linked, but money can't be moved to them. */
export const isUnsupported = (institutionId: string): boolean => institutionId === 'ins_oldmill';
