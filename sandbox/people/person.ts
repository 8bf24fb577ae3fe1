import type { History } from '../money/history';
import type { Open } from '../money/open';
import type { Detail, Owner } from '../money/owner';
import type { Payment } from '../money/payments';
import { DAY } from '../time';
import type { CreditFile } from './creditFile';
import type { Driving } from './drives';
import type { TaxReturn } from './taxReturn';

/** What happened to a person's money before the sandbox started; nothing special when absent. */
export interface MoneyStory {
  /** What the linked accounts bring along; in a list, each bank its own. */
  history?: History | History[];
  /** The only bank, in place of the usual ones. */
  bank?: string;
  /** What else moved, with others too: `of` finds them by their first names. */
  past?: (own: Open, of: (firstName: string) => Open) => void;
}

export interface Sticker {
  count: number;
  /** Until the receiver has claimed the payment that earned it. */
  lock?: boolean;
  receiverName?: string;
}

/** The seasonal contest, for those whom it is offered to. */
export interface Campaign {
  days: number;
  /** By their kinds; had before any payment here. */
  stickers: Record<string, Sticker>;
  /** Which payments have earned one since. */
  earned?: { kind: string; payment: Payment }[];
  /** Under the scratch card, in cents, where that is a story. */
  prize?: number;
  /** What the card has paid. */
  won?: number;
}

/** What is special about somebody's feed. */
interface FeedStory {
  /** Has a card of every kind, and this many in all. */
  cards?: number;
  /** So many of them were bookmarked before. */
  bookmarked?: number;
  /** It takes this long from the first time that somebody asks for it. */
  buildSeconds?: number;
}

/** What we offer to some people besides the usual. Amounts are cents; times count from the sandbox's start. */
interface Offers {
  /** What Home says of boosts. The boosts themselves are with the person's money. */
  boost?: {
    /** Told on Home while the Powerplay lasts. */
    text?: string;
    isNew?: boolean;
    powerPlayEndsAt?: number;
  };
  /** Cash back is switched on, and this much has come of it. */
  cashBack?: number;
  campaign?: Campaign;
  /** The cash advance is open before a plan was chosen. */
  isAdvanceOpen?: boolean;
}

/** Data that is watched for somebody from the start, as the app would send it. */
interface Watched {
  data: Record<string, string>[];
  /** So many of the alerts, from the oldest on, were opened before. */
  alertsRead?: number;
}

/** What we wrote to somebody. */
export interface Message {
  title?: string;
  body: string;
  /** Where a tap on it leads. */
  url?: string;
}

export interface Person extends Owner {
  /** Why this person is here, for those who look for one to sign in as. */
  story: string;
  /** Phones that may sign in by themselves. */
  devices: Set<string>;
  /** What an identity service knows about the person; filled in while signing up. */
  prefill?: Record<string, unknown>;
  prefillError?: string;
  /** The identity form ends without asking for an e-mail. */
  skipEmailReview?: boolean;
  drive?: Driving;
  /** Hears about car insurance at the end of the sign-up. */
  isAskedForInsurance?: boolean;
  /** The next evaluation puts the person on the wait-list, whatever comes in. */
  isHeldBack?: boolean;
  /** The evaluation comes to no clear end. */
  isExceptional?: boolean;
  money?: MoneyStory;
  offers?: Offers;
  /** As the credit bureau has it, where that is a story. */
  credit?: CreditFile;
  feed?: FeedStory;
  /** In place of what the profile holds. */
  watched?: Watched;
  /** As the tax partner has it; nothing before the person begins. */
  taxReturn?: TaxReturn;
  /** Dollars given for the filing. */
  taxTip?: number;
  /** Came before all others, the newest first, one a day. */
  messages?: Message[];
  /** Budget alerts that the person switched off, as "channel.kind". */
  alertsOff: Set<string>;
  /** Banners that the person has put away. */
  bannersSeen: Set<string>;
}

/** What a story can give somebody besides their record. */
const OWN = [
  'prefill',
  'prefillError',
  'skipEmailReview',
  'drive',
  'isAskedForInsurance',
  'isHeldBack',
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

type Own = Partial<Pick<Person, (typeof OWN)[number]>>;
const isOwn = ([field]: [string, unknown]) => OWN.some((own) => own === field);

export type Differences = Partial<Detail> & Own;

const CAPITAL = '202';

let count = 0;
let area = CAPITAL;

/** The next people get their numbers, which make their ids and phones, from here on, in this area code. */
export function numberFrom(first: number, areaCode = CAPITAL): void {
  count = first - 1;
  area = areaCode;
}

/** Qualifies for the cash advance, and has taken no plan. */
export const noPlan = {
  userLoanStatus: 2,
  userAccountStatus: null,
  subscriptionPlan: null,
  subscriptionFees: null,
};

/** Has no plan but the free trial, which ends so many days from now. */
export const onTrial = (days: number) => ({
  ...noPlan,
  freeTrialAvailed: true,
  freeTrialEndDate: new Date(Date.now() + days * DAY).toISOString(),
});

/** A person in good standing, apart from what the story changes. */
export function createPerson(story: string, name: string, differences: Differences = {}): Person {
  count += 1;
  const given = Object.entries(differences);
  const own: Own = Object.fromEntries(given.filter(isOwn));
  const changes: Partial<Detail> = Object.fromEntries(given.filter((entry) => !isOwn(entry)));
  const [firstName = '', lastName = ''] = name.split(' ');
  const place = String(count).padStart(2, '0');
  const number = area === CAPITAL ? place : area + place;
  const detail: Detail = {
    userId: `user-${number}`,
    userSub: `sub-${number}`,
    email: `${firstName.toLowerCase()}@kivo.test`,
    phoneNumber: `+1${area}55501${place}`,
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
  return { story, detail, ...own, devices: new Set(), alertsOff: new Set(), bannersSeen: new Set() };
}
