/** A person's record, field by field as the app asks for it. */
export type Detail = Record<string, unknown> & {
  userId: string;
  email: string | null;
  phoneNumber: string | null;
  firstName: string | null;
  lastName: string | null;
  varnHandle: string | null;
  userLoanStatus: number;
  kycCheck: string | null;
  isKycCompleted: boolean;
  userAccountStatus: string | null;
  checkingAccountsLinked: number;
};

/** What happened to a person's money before the sandbox started; nothing special when absent. */
interface MoneyStory {
  history?: 'uneven';
  /** The only bank, in place of the usual ones. */
  bank?: string;
  /** A plan fee, a late fee and an advance are open. */
  owes?: boolean;
  /** Drew on the advance and took everything out three days ago. */
  hasWithdrawn?: boolean;
  /** Cents paid in by card that wait for their review. */
  held?: number;
}

export interface Person {
  /** Why this person is here, for those who look for one to sign in as. */
  story: string;
  detail: Detail;
  /** Phones that may sign in by themselves. */
  devices: Set<string>;
  /** What an identity service knows about the person; filled in while signing up. */
  prefill?: Record<string, unknown>;
  prefillError?: string;
  drive?: Record<string, unknown>;
  /** When the present plan began; with the sign-up, if nothing else is known. */
  subscribedAt?: string;
  money?: MoneyStory;
  /** Budget alerts that the person switched off, as "channel.kind". */
  alertsOff: Set<string>;
  /** Banners that the person has put away. */
  bannersSeen: Set<string>;
}

type Differences = Partial<Detail> & Pick<Person, 'prefill' | 'prefillError' | 'money'>;

const DAY = 24 * 3600 * 1000;

let count = 0;

/** A person in good standing, apart from what the story changes. */
export function createPerson(story: string, name: string, differences: Differences = {}): Person {
  count += 1;
  const { prefill, prefillError, money, ...changes } = differences;
  const [firstName = '', lastName = ''] = name.split(' ');
  const number = String(count).padStart(2, '0');
  const detail: Detail = {
    userId: `user-${number}`,
    userSub: `sub-${number}`,
    email: `${firstName.toLowerCase()}@kivo.test`,
    phoneNumber: `+120255501${number}`,
    firstName,
    middleName: null,
    lastName,
    dob: '1990-04-01',
    address1: `${count} Main St`,
    address2: null,
    city: 'Austin',
    state: 'TX',
    zipCode: '78701',
    idDoc: { type: 'ssn' },
    varnHandle: firstName.toLowerCase(),
    referralCode: `KIVO${number}`,
    userLoanStatus: 3,
    kycCheck: 'qualified',
    isKycCompleted: true,
    userAccountStatus: 'subscribed',
    emailVerified: true,
    phoneVerified: true,
    subscriptionPlan: 'plus',
    subscriptionFees: '2.47',
    checkingAccountsLinked: 1,
    checkingAccountsPreLinked: 0,
    primaryBankCardStatus: 'verified',
    unlockedLoanAmount: 100,
    qualifiedLoanAmount: 250,
    tncAccepted: '4.0',
    unreadNotificationCount: 2,
    featuresExplored: {},
    carouselsExplored: {},
    pfmDetails: { isOnboarded: false },
    meta: {},
    signupDate: '2026-01-15',
    ...changes,
  };
  return {
    ...{ story, detail, prefill, prefillError, money },
    ...{ devices: new Set(), alertsOff: new Set(), bannersSeen: new Set() },
  };
}

const unfinished = (lastOnboardedStep: string, differences: Differences = {}): Differences => ({
  isKycCompleted: false,
  kycCheck: null,
  userLoanStatus: 5,
  userAccountStatus: null,
  checkingAccountsLinked: 0,
  varnHandle: null,
  meta: { lastOnboardedStep },
  ...differences,
});

/** One person for each way that a sign-in can end. */
export function seedPeople(): Person[] {
  count = 0;
  const noBank = { checkingAccountsLinked: 0, primaryBankCardStatus: null };
  return [
    createPerson('Verified, with a bank account and a tag: straight to the app', 'Ann Lee'),
    createPerson('Verified, with a bank account, without a tag', 'Ben Ortiz', { varnHandle: null }),
    createPerson('Verified, without a bank account: links one next', 'Cara Wong', {
      ...noBank,
      userLoanStatus: 2,
    }),
    createPerson('Subscribed, without a bank account: straight to the app', 'Dev Patel', noBank),
    createPerson('Identity check pending', 'Eli Stone', { kycCheck: 'pending' }),
    createPerson('Identity check pending until this phone is checked', 'Fay Moss', {
      kycCheck: 'pending',
      sardineStatus: 'pending',
    }),
    createPerson('Blocked', 'Gus Hale', {
      kycCheck: 'blocked',
      userLoanStatus: 0,
      userAccountStatus: 'blocked',
    }),
    createPerson('Deactivated: can restore the account', 'Hana Sato', {
      kycCheck: null,
      userLoanStatus: 0,
      userAccountStatus: 'deactivated',
    }),
    createPerson(
      'On the wait-list, e-mail verified',
      'Ian Reed',
      unfinished('', { userLoanStatus: 9, emailVerified: true }),
    ),
    createPerson(
      'On the wait-list, e-mail not verified',
      'Joy Kerr',
      unfinished('', { userLoanStatus: 9, emailVerified: false }),
    ),
    createPerson('Sign-up broken off after the birth date', 'Kim Dunn', unfinished('dobScreen')),
    createPerson('Sign-up broken off after the name', 'Lou Finch', unfinished('nameScreen')),
    createPerson('Sign-up broken off after the address', 'Mia Bell', unfinished('addressScreen')),
    createPerson(
      'Sign-up broken off before the e-mail was verified',
      'Ned Voss',
      unfinished('EmailEnterScreen', { emailVerified: false }),
    ),
    createPerson('Sign-up begun on the web', 'Ola Berg', unfinished('dobScreen_web')),
    createPerson(
      'Sign-up with another birth date than the one on record',
      'Pia Cole',
      unfinished('', { prefillError: 'dob mismatch' }),
    ),
    createPerson(
      'Sign-up begun on the web, identity refused since',
      'Quin Hart',
      unfinished('dobScreen_web', { kycCheck: 'blocked' }),
    ),
    createPerson('On a free trial, without a plan: paid features ask for one', 'Rae Novak', {
      ...{ userLoanStatus: 2, userAccountStatus: null, subscriptionPlan: null, subscriptionFees: null },
      ...{ freeTrialAvailed: true, freeTrialEndDate: new Date(Date.now() + 20 * DAY).toISOString() },
      featuresExplored: { pfm: true, feed: true, idp: true, creditMonitoring: true },
    }),
    createPerson('Owes a plan fee, a late fee and a cash advance', 'Wes Soto', {
      hasPendingPayments: true,
      hasPendingSubscriptions: true,
      money: { owes: true },
    }),
    createPerson('Does not qualify for the cash advance yet', 'Sam Cruz', {
      ...{ userLoanStatus: 1, subscriptionPlan: null, subscriptionFees: null },
      ...{ unlockedLoanAmount: 0, qualifiedLoanAmount: 0, money: { history: 'uneven' } },
    }),
    createPerson('A card payment is held for review', 'Tia Nash', { money: { held: 2500 } }),
    createPerson('The debit card could not be verified, and the balance is used up', 'Uma Reyes', {
      primaryBankCardStatus: 'failed',
      money: { hasWithdrawn: true },
    }),
    createPerson('Has an account at a bank that money can not be moved to', 'Vic Hall', {
      money: { bank: 'ins_oldmill' },
    }),
  ];
}
