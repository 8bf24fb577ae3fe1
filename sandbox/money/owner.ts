/** The user record, with the field names of the app's GraphQL schema. */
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

/** The fields of a user that the rules for money need. */
export interface Owner {
  detail: Detail;
  /** When the current plan started. */
  subscribedAt?: string;
  /** The bank account that pays the plan, and how many monthly fees have come due so far. */
  fees?: { account?: string; months: number };
  /** Subscribed to a plan that doesn't include the cash advance. */
  isWithoutAdvance?: boolean;
}
