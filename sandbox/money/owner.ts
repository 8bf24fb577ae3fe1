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

/** Somebody who has money, as far as the rules for money ask. */
export interface Owner {
  detail: Detail;
  /** When the present plan began. */
  subscribedAt?: string;
  /** Of a plan: the account that pays them, and how many months have come due. */
  fees?: { account?: string; months: number };
  /** Took a plan without the cash advance. */
  isWithoutAdvance?: boolean;
}
