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

/** The pages of the identity form by their number. */
export const Page = { NAME: 0, ADDRESS: 1, SSN: 2, EMAIL: 3 } as const;

export interface EmailOption {
  email: string;
  isVerified: boolean;
}

/** The account's own address, then the ones that are known for the person. */
function emailOptions(): EmailOption[] {
  const { detail, kycDetails } = stores.user;
  const own = detail ? [{ email: detail.email, emailVerified: detail.emailVerified }] : [];
  const options = [...own, ...(kycDetails?.emails ?? [])].flatMap(({ email, emailVerified }) =>
    email ? [{ email, isVerified: isTrue(emailVerified) }] : [],
  );
  return options.filter(({ email }, at) => options.findIndex((other) => other.email === email) === at);
}

/** Where the form starts and what it was filled with; fixed when it opens. */
export function readOpening({ activePageValue, activePage, dontSkipSSN }: Partial<VerifyIdentityParams>) {
  const { session, user } = stores;
  const named = KYCSteps.indexOf(activePage as KYCStep);
  const options = emailOptions();
  const known = user.kycDetails;
  const email = options[0]?.email ?? known?.email?.toLowerCase() ?? '';
  const hasSSN = !!(known?.ssn || user.detail?.idDoc);
  const skipSSN = hasSSN && !(session.prefillError || session.dobMismatchPrefillError || dontSkipSSN);
  const asked = activePageValue || Math.max(named, 0);
  // Nobody is taken past the number that is still missing, nor to the page that they are spared.
  const past = skipSSN ? Page.EMAIL : hasSSN ? asked : Page.SSN;
  return {
    first: asked < Page.SSN ? asked : past,
    skipSSN,
    skipEmailReview: !!session.skipEmailReview,
    options,
    email,
    address: addressOnRecord(known),
    names: {
      firstName: known?.firstName ?? '',
      middleName: known?.middleName ?? '',
      lastName: known?.lastName ?? '',
    },
    ssn: known?.ssn ?? '',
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

/** Aliases are equal when the values are, so a change shows without being read. */
export const hasChanged = (
  field: 'firstName' | 'middleName' | 'lastName' | 'ssn',
  aliases: Aliases,
): boolean => (aliases[field] || undefined) !== (stores.user.tokenizedKycDetails?.[field] || undefined);

export const changedNames = (aliases: Aliases): Aliases =>
  Object.fromEntries(names.filter((name) => hasChanged(name, aliases)).map((name) => [name, aliases[name]]));

export const changedSsn = (aliases: Aliases): Aliases =>
  aliases.ssn && hasChanged('ssn', aliases) ? { ssn: aliases.ssn } : {};

/** The page on which a message can be read. */
export function pageOfError(errors: FieldErrors): number {
  if (errors.ssn) return Page.SSN;
  if (errors.email) return Page.EMAIL;
  return names.some((name) => errors[name]) ? Page.NAME : Page.ADDRESS;
}
