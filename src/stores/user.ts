import type { PrefillData } from '../operations/answers';
import type { FundsSummary } from '../operations/moneyAnswers';
import type { UserDetail } from '../operations/shared';
import { formatDateToYYYYMMDD } from '../utils/dates';
import { createStore, withSetters } from './createStore';

/** Identity data of a sign-up, in plain or as vault aliases. In memory only: it can hold a social security number. */
export type KycDetails = PrefillData & { [field: string]: unknown };

const empty = {
  dateOfBirth: null as string | null,
  detail: null as Partial<UserDetail> | null,
  fundsSummary: null as FundsSummary | null,
};

const handedOver = {
  kycDetails: null as KycDetails | null,
  tokenizedKycDetails: null as KycDetails | null,
  username: null as string | null,
};

/**
 * The record outlives the run, and nothing reads the numbers of a person's documents from it: whoever gets at the phone
 * must not find them. Only that there is one counts.
 */
const withoutNumbers = ({ ssn: _, identityDocuments: __, idDoc, ...record }: Partial<UserDetail>) => ({
  ...record,
  ...(idDoc !== undefined && { idDoc: idDoc && { type: 'ssn' } }),
});

const joined = (parts: (string | null | undefined)[], separator: string) =>
  parts.filter(Boolean).join(separator);

export const user = createStore(
  {
    ...empty,
    ...withSetters(handedOver),

    getFullName(): string {
      return joined([this.detail?.firstName, this.detail?.middleName, this.detail?.lastName], ' ');
    },
    getFullAddress(): string {
      const { address1, address2, city, zipCode } = this.detail ?? {};
      return joined([address1, address2, city, zipCode], ', ');
    },
    /** A text keeps the day that it names, in every time zone. */
    setDateOfBirth(date: string | Date) {
      this.dateOfBirth = typeof date === 'string' ? date.slice(0, 10) : formatDateToYYYYMMDD(date);
    },
    /**
     * Merges field by field; a given null wins. Nothing leaves the fields as they are. Of another person nothing
     * stays: the phone may sign in somebody else than it remembers.
     */
    setUserDetail(record?: Partial<UserDetail> | null) {
      const known = this.detail?.userId;
      if (known && record?.userId && record.userId !== known) this.clear();
      this.detail = withoutNumbers({ ...this.detail, ...record });
      if (this.detail.dob) this.dateOfBirth = this.detail.dob;
    },
    setSubscription(plan: string, fee: string | number) {
      if (!this.detail || !plan || !fee) return;
      this.detail = { ...this.detail, subscriptionPlan: plan, subscriptionFees: String(fee) };
    },
    /** A failed fetch hands over nothing: the last balances stay, so that a wallet never reads as 0. */
    setFundsSummary(record?: FundsSummary | null) {
      this.fundsSummary = { ...(record ?? this.fundsSummary) };
    },
    clear() {
      Object.assign(this, empty, handedOver);
    },
  },
  { key: 'user', fields: ['dateOfBirth', 'detail'] },
);
