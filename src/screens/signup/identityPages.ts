import type { FieldErrors } from '../../components/secure/fieldErrors';
import { type KYCStep, KYCSteps } from '../../constants/identity';
import type { Aliases } from '../../platform/vault/types';
import { stores } from '../../stores/stores';
import { isTrue } from '../../utils/records';
import { addressOnRecord } from './address';

export interface VerifyIdentityParams {
  activePageValue: number;
  activePage: string;
  dontSkipSSN: boolean;
  flowName: string;
}

export const Page = { NAME: 0, ADDRESS: 1, SSN: 2, EMAIL: 3 } as const;

export interface EmailOption {
  email: string;
  isVerified: boolean;
}

/** The account's email first, then those that the identity check found. */
function emailOptions(): EmailOption[] {
  const { detail, kycDetails } = stores.user;
  const accountEmail = detail ? [{ email: detail.email, emailVerified: detail.emailVerified }] : [];
  const options = [...accountEmail, ...(kycDetails?.emails ?? [])].flatMap(({ email, emailVerified }) =>
    email ? [{ email, isVerified: isTrue(emailVerified) }] : [],
  );
  return options.filter(({ email }, index) => options.findIndex((other) => other.email === email) === index);
}

/** The form's first page and initial values. This is read once, when the form opens. */
export function readOpening({ activePageValue, activePage, dontSkipSSN }: Partial<VerifyIdentityParams>) {
  const { session, user } = stores;
  const namedPage = KYCSteps.indexOf(activePage as KYCStep);
  const options = emailOptions();
  const kycDetails = user.kycDetails;
  const email = options[0]?.email ?? kycDetails?.email?.toLowerCase() ?? '';
  const hasSSN = !!(kycDetails?.ssn || user.detail?.idDoc);
  const skipSSN = hasSSN && !(session.prefillError || session.dobMismatchPrefillError || dontSkipSSN);
  const requestedPage = activePageValue || Math.max(namedPage, 0);
  // If the form opens at a later page, the page for the SSN comes first as long as the number is missing, and is left
  // out if the user doesn't have to confirm it.
  const laterPage = skipSSN ? Page.EMAIL : hasSSN ? requestedPage : Page.SSN;
  return {
    first: requestedPage < Page.SSN ? requestedPage : laterPage,
    skipSSN,
    skipEmailReview: !!session.skipEmailReview,
    options,
    email,
    address: addressOnRecord(kycDetails),
    names: {
      firstName: kycDetails?.firstName ?? '',
      middleName: kycDetails?.middleName ?? '',
      lastName: kycDetails?.lastName ?? '',
    },
    ssn: kycDetails?.ssn ?? '',
  };
}

export function titleOf(page: number, options: EmailOption[]): string {
  const { firstName, street, address1, ssn } = stores.user.kycDetails ?? {};
  if (page === Page.NAME) return firstName ? 'Review name' : 'Enter name';
  if (page === Page.ADDRESS) return street || address1 ? 'Review address' : 'Enter Address';
  if (page === Page.SSN) return ssn ? 'Review SSN' : 'Enter SSN';
  return options.length > 1 ? 'Email ID' : 'Review Email';
}

export function subTitleOf(page: number, options: EmailOption[]): string {
  if (page === Page.NAME)
    return 'Your legal name as per your bank records, driving license, passport or any other government ID';
  if (page === Page.ADDRESS)
    return 'Your current home address where you receive your bank statements and other documents';
  if (page === Page.SSN) return 'Your social security number as per government records';
  const hint = 'Your identity verification might depend on this.';
  return options.length ? `Choose the email which you want to use. ${hint}` : hint;
}

const names = ['firstName', 'middleName', 'lastName'] as const;

/** Two aliases are equal if their values are. So this finds changes without knowing the values. */
export const hasChanged = (
  field: 'firstName' | 'middleName' | 'lastName' | 'ssn',
  aliases: Aliases,
): boolean => (aliases[field] || undefined) !== (stores.user.tokenizedKycDetails?.[field] || undefined);

export const changedNames = (aliases: Aliases): Aliases =>
  Object.fromEntries(names.filter((name) => hasChanged(name, aliases)).map((name) => [name, aliases[name]]));

export const changedSsn = (aliases: Aliases): Aliases =>
  aliases.ssn && hasChanged('ssn', aliases) ? { ssn: aliases.ssn } : {};

/** The page with the field that has an error. */
export function pageOfError(errors: FieldErrors): number {
  if (errors.ssn) return Page.SSN;
  if (errors.email) return Page.EMAIL;
  return names.some((name) => errors[name]) ? Page.NAME : Page.ADDRESS;
}
