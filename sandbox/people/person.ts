import type { History } from '../money/history';
import type { Message } from '../money/messages';
import type { Open } from '../money/open';
import type { Detail, Owner } from '../money/owner';
import type { Payment } from '../money/payments';
import { DAY } from '../time';
import type { CreditFile } from './creditFile';
import type { Driving } from './drives';
import type { TaxReturn } from './taxReturn';

/** A user's money before the sandbox started. Without one the user has the usual bank accounts and no special past. */
export interface MoneyStory {
  /** The past transactions of the linked accounts. A list has one history for each bank. */
  history?: History | History[];
  /** The id of the user's only bank, in place of the usual ones. */
  bank?: string;
  /**
   * Books more transactions. `find` returns the money of another user by first name, for payments between two users.
   */
  past?: (state: Open, find: (firstName: string) => Open) => void;
}

export interface Sticker {
  count: number;
  /** The sticker is locked until the receiver claims the payment that earned it. */
  lock?: boolean;
  receiverName?: string;
}

/** The seasonal sticker contest. */
export interface Campaign {
  days: number;
  /** Stickers that the user had before the sandbox started, by kind. */
  stickers: Record<string, Sticker>;
  /** Stickers that payments have earned since. */
  earned?: { kind: string; payment: Payment }[];
  /** The amount under the scratch card, in cents. Random when missing. */
  prize?: number;
  /** What the scratch card has paid, in cents. */
  won?: number;
}

interface FeedStory {
  /** The feed has a card of every kind, and this many cards in all. */
  cards?: number;
  /** This many of the cards are bookmarked from the start. */
  bookmarked?: number;
  /** The feed is ready this long after the first request for it. */
  buildSeconds?: number;
}

/** Offers that only some users get. Amounts are cents; times count from the sandbox's start. */
interface Offers {
  /** Texts about boosts on Home. The boosts themselves are in `Wallet`. */
  boost?: {
    /** Shown on Home during the Powerplay. */
    text?: string;
    isNew?: boolean;
    powerPlayEndsAt?: number;
  };
  /** Cash back is switched on, and the user has earned this amount. */
  cashBack?: number;
  campaign?: Campaign;
  /** The cash advance is available although the user has no plan yet. */
  isAdvanceOpen?: boolean;
}

/** Data that the identity protection monitors from the start, in the format that the app sends. */
interface Watched {
  data: Record<string, string>[];
  /** This many alerts are read already, counted from the oldest. */
  alertsRead?: number;
}

/** A deleted account, which its user can still restore. */
interface Deletion {
  at: number;
  /** The status that the user gets back. */
  before: Pick<Detail, 'userAccountStatus' | 'userLoanStatus' | 'kycCheck'>;
}

export interface Person extends Owner {
  /** What this user is for. The sandbox's page shows it, so that testers can pick one. */
  story: string;
  /** Ids of phones that may sign in without a code. */
  devices: Set<string>;
  /** What the identity service knows about the user. Sign-up fills it in. */
  prefill?: Record<string, unknown>;
  prefillError?: string;
  /** Sign-up ends after the address, without the e-mail step. */
  skipEmailReview?: boolean;
  /** Set as long as the user's account is deleted. */
  deletion?: Deletion;
  drive?: Driving;
  /** Sign-up ends with an offer for car insurance. */
  isAskedForInsurance?: boolean;
  /** The next evaluation for the cash advance puts the user on the wait-list, whatever their income. */
  isHeldBack?: boolean;
  /** The first paid plan includes the cash advance. Other users have to ask for it. */
  getsAdvanceWithPlan?: boolean;
  /** The evaluation for the cash advance ends with an error in place of a decision. */
  isExceptional?: boolean;
  money?: MoneyStory;
  offers?: Offers;
  /** The file at the credit bureau. The default is `usualFile`. */
  credit?: CreditFile;
  feed?: FeedStory;
  /** Replaces the data from the user's profile. */
  watched?: Watched;
  /** The return at the tax partner; missing until the user starts one. */
  taxReturn?: TaxReturn;
  /** The tip for filing the taxes, in dollars. */
  taxTip?: number;
  /** Seeded messages, latest first, one a day. They are older than all others. */
  messages?: Message[];
  /** Budget alerts that the user has switched off, as "channel.kind". */
  alertsOff: Set<string>;
  /** Banners that the user has dismissed. */
  bannersSeen: Set<string>;
}

/** The fields of `Person` that `createPerson` accepts. All other fields belong to the user record. */
const PERSON_FIELDS = [
  'prefill',
  'prefillError',
  'skipEmailReview',
  'drive',
  'isAskedForInsurance',
  'isHeldBack',
  'getsAdvanceWithPlan',
  'isExceptional',
  'isWithoutAdvance',
  'money',
  'offers',
  'credit',
  'feed',
  'watched',
  'taxReturn',
  'taxTip',
  'messages',
] as const satisfies (keyof Person)[];

type PersonFields = Partial<Pick<Person, (typeof PERSON_FIELDS)[number]>>;
const isPersonField = ([field]: [string, unknown]) => PERSON_FIELDS.some((name) => name === field);

export type Differences = Partial<Detail> & PersonFields;

const CAPITAL = '202';

let count = 0;
let area = CAPITAL;

/** Sets the number and the area code of the next user, which become part of the user's id and phone number. */
export function numberFrom(first: number, areaCode = CAPITAL): void {
  count = first - 1;
  area = areaCode;
}

/** Qualifies for the cash advance, but hasn't chosen a plan. */
export const noPlan = {
  userLoanStatus: 2,
  userAccountStatus: null,
  subscriptionPlan: null,
  subscriptionFees: null,
};

/** On the free trial, without a plan. The trial ends in this many days. */
export const onTrial = (days: number) => ({
  ...noPlan,
  freeTrialAvailed: true,
  freeTrialEndDate: new Date(Date.now() + days * DAY).toISOString(),
});

/** Creates a verified subscriber with a bank and a debit card, changed by `differences`. */
export function createPerson(story: string, name: string, differences: Differences = {}): Person {
  count += 1;
  const entries = Object.entries(differences);
  const personFields: PersonFields = Object.fromEntries(entries.filter(isPersonField));
  const changes: Partial<Detail> = Object.fromEntries(entries.filter((entry) => !isPersonField(entry)));
  const [firstName = '', lastName = ''] = name.split(' ');
  const digits = String(count).padStart(2, '0');
  const number = area === CAPITAL ? digits : area + digits;
  const detail: Detail = {
    userId: `user-${number}`,
    userSub: `sub-${number}`,
    email: `${firstName.toLowerCase()}@kivo.test`,
    phoneNumber: `+1${area}55501${digits}`,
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
  return { story, detail, ...personFields, devices: new Set(), alertsOff: new Set(), bannersSeen: new Set() };
}
