import type { PrefillData } from '../operations/authResponses';
import type { UserDetail } from '../operations/user';
import type { FundsSummary } from '../operations/walletResponses';
import { formatDateToYYYYMMDD } from '../utils/dates';
import { createStore, withSetters } from './createStore';

/**
 * Identity data of a sign-up, as plain values or vault aliases. Never saved, because it can contain a social security
 * number.
 */
export type KycDetails = PrefillData & { [field: string]: unknown };

const empty = {
  dateOfBirth: null as string | null,
  detail: null as Partial<UserDetail> | null,
  fundsSummary: null as FundsSummary | null,
};

const plainFields = {
  kycDetails: null as KycDetails | null,
  tokenizedKycDetails: null as KycDetails | null,
  username: null as string | null,
};

/**
 * The record is saved on the phone, where others might read it. The app only needs to know whether the user has a
 * document, so the numbers of documents are removed.
 */
const withoutDocumentNumbers = ({
  ssn: _,
  identityDocuments: __,
  idDoc,
  ...record
}: Partial<UserDetail>) => ({
  ...record,
  ...(idDoc !== undefined && { idDoc: idDoc && { type: 'ssn' } }),
});

const joinParts = (parts: (string | null | undefined)[], separator: string) =>
  parts.filter(Boolean).join(separator);

export const user = createStore(
  {
    ...empty,
    ...withSetters(plainFields),

    getFullName(): string {
      return joinParts([this.detail?.firstName, this.detail?.middleName, this.detail?.lastName], ' ');
    },
    getFullAddress(): string {
      const { address1, address2, city, zipCode } = this.detail ?? {};
      return joinParts([address1, address2, city, zipCode], ', ');
    },
    /**
     * The first ten characters of a text are the day. Converting it to a `Date` could change the day in some time
     * zones.
     */
    setDateOfBirth(date: string | Date) {
      this.dateOfBirth = typeof date === 'string' ? date.slice(0, 10) : formatDateToYYYYMMDD(date);
    },
    /**
     * Merges the given fields into the record. `null` overwrites a field, and no record changes nothing. If the record
     * is another user's, everything of the previous user is cleared first.
     */
    setUserDetail(record?: Partial<UserDetail> | null) {
      const currentUserId = this.detail?.userId;
      if (currentUserId && record?.userId && record.userId !== currentUserId) this.clear();
      this.detail = withoutDocumentNumbers({ ...this.detail, ...record });
      if (this.detail.dob) this.dateOfBirth = this.detail.dob;
    },
    setSubscription(plan: string, fee: string | number) {
      if (!this.detail || !plan || !fee) return;
      this.detail = { ...this.detail, subscriptionPlan: plan, subscriptionFees: String(fee) };
    },
    /** A failed request has no summary. The last balances stay, so that the wallet doesn't show 0. */
    setFundsSummary(record?: FundsSummary | null) {
      this.fundsSummary = { ...(record ?? this.fundsSummary) };
    },
    clear() {
      Object.assign(this, empty, plainFields);
    },
  },
  { key: 'user', fields: ['dateOfBirth', 'detail'] },
);
