import { type Context, caller, type Input } from '../../context';
import { usualFile } from '../../people/creditFile';
import { identityOf } from '../../people/identities';
import { createPerson, type Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { dayOf } from '../../time';
import type { World } from '../../world';
import { completeSignUp } from './completeSignUp';

interface SignUp {
  phoneNumber: string;
  phone: string;
  email: string;
  otp: string;
  dob: string;
  firstName: string;
  middleName: string;
  lastName: string;
  address1: string;
  address2: string;
  city: string;
  state: string;
  zipCode: string;
  idDoc: { type: string; value?: string };
  uuid: string;
  userSub: string;
}

const FIRST_WAITLIST_NUMBER = 2400;
const HAS_ACCOUNT = 'This phone number already has an account.';

const aliasesOf = (world: World, record: Record<string, unknown>) =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      typeof value === 'string' && value ? world.alias(value) : value,
    ]),
  );

/**
 * Sign-up requires a phone number that was verified with a code. The first device that continues is the only one that
 * may.
 */
function provenPhone({ world }: Context, { phoneNumber = '', uuid }: Partial<SignUp> = {}): string {
  const phone = world.phone(phoneNumber);
  const device = world.proven.get(phone);
  if (!phone || !uuid || device === undefined || (device && device !== uuid))
    throw new Refusal('Please verify your phone number first.');
  world.proven.set(phone, uuid);
  return phone;
}

function freeEmail(world: World, contact: string | undefined, owner?: Person): string {
  const email = world.reveal(contact ?? '').toLowerCase();
  if (!/^\S+@\S+\.\S+$/.test(email)) throw new Refusal('Please enter a valid e-mail address.');
  const other = world.find(email);
  if (other && other !== owner)
    throw new Refusal('This email is already in use. Please try another one.', 'EMAIL_EXISTS');
  return email;
}

/** Creates an account for a verified phone number. */
function createAccount(world: World, phoneNumber: string, story: string): Person {
  const person = createPerson(story, 'New Person', {
    email: null,
    phoneNumber,
    firstName: null,
    lastName: null,
    dob: null,
    address1: null,
    city: null,
    state: null,
    zipCode: null,
    idDoc: null,
    varnHandle: null,
    userLoanStatus: 5,
    kycCheck: null,
    isKycCompleted: false,
    userAccountStatus: null,
    emailVerified: false,
    checkingAccountsLinked: 0,
    primaryBankCardStatus: null,
    unlockedLoanAmount: 0,
    qualifiedLoanAmount: 0,
    subscriptionPlan: null,
    subscriptionFees: null,
    unreadNotificationCount: 0,
    getsAdvanceWithPlan: true,
    signupDate: dayOf(world.now()),
    // The bureau has a credit file, but only the latest score.
    credit: { ...usualFile, scores: usualFile.scores.slice(0, 1) },
  });
  world.people.push(person);
  return person;
}

/** Whether the user or the identity service has verified this e-mail before. */
const isProven = ({ detail, prefill }: Person, email: string) =>
  (detail.email === email && !!detail.emailVerified) ||
  ((prefill?.emails ?? []) as { email: string; emailVerified: boolean }[]).some(
    (known) => known.email === email && known.emailVerified,
  );

function checkCode(world: World, to: string, otp: string | undefined) {
  return { success: world.checkCode(to, otp) };
}

function provePhone(input: Input<SignUp>['input'], { world }: Context) {
  const phone = world.phone(input?.phoneNumber ?? '');
  const check = checkCode(world, phone, input?.otp);
  if (check.success) world.proven.set(phone, '');
  return check;
}

/** Looks up the identity behind a verified phone number, and signs the user in if the birth date matches. */
function saveDobAndPrefill({ input }: Input<SignUp>, context: Context) {
  const { world } = context;
  const phone = provenPhone(context, input ?? {});
  const { dob } = input ?? {};
  const identity = identityOf(phone);
  const known = world.find(phone);
  // For an open account, a birth date isn't enough to sign in.
  if (known?.detail.kycCheck === 'qualified') throw new Refusal(HAS_ACCOUNT);
  if (!identity && !known) return { prefillError: 'No identity was found for this phone number.' };
  if (identity && identity.dob !== dob) return { prefillError: 'dob mismatch' };
  const person = known ?? createAccount(world, phone, 'Signed up with prefilled identity');
  const { detail } = person;
  const prefill: Record<string, unknown> = identity ?? {
    firstName: detail.firstName,
    lastName: detail.lastName,
    street: detail.address1,
    city: detail.city,
    region: detail.state,
    postal_code: detail.zipCode,
    email: detail.email,
    dob,
  };
  Object.assign(person, { prefill, prefillError: undefined });
  Object.assign(detail, {
    dob,
    firstName: prefill.firstName,
    lastName: prefill.lastName,
    address1: prefill.street,
    city: prefill.city,
    state: prefill.region,
    zipCode: prefill.postal_code,
    email: detail.email ?? prefill.email,
    idDoc: { type: 'ssn' },
    meta: { lastOnboardedStep: 'dobScreen' },
  });
  const plainSsn = { ssn: String(prefill.ssn ?? '').replaceAll('-', '') };
  return {
    userId: detail.userId,
    prefillData: prefill,
    prefillDataTokenized: aliasesOf(world, { ...prefill, ...plainSsn }),
    loginResponse: { AuthenticationResult: world.signIn(person) },
  };
}

export const signup = {
  getStatus: (_: unknown, { world, token }: Context) => ({
    sendUsersToWaitlist: world.sendUsersToWaitlist,
    doshEnabled: world.personOf(token)?.offers?.cashBack !== undefined,
    mediaAlphaEnabled: world.personOf(token)?.isAskedForInsurance === true,
  }),

  checkExistingEmailPhone({ input }: Input<SignUp>, { world }: Context) {
    const found = world.find(input?.email || input?.phone || '');
    const isBlocked =
      found?.detail.userAccountStatus === 'deactivated' ||
      world.closedPhones.has(world.phone(input?.phone ?? ''));
    return {
      phoneFound: !!found && !input?.email,
      emailFound: !!found && !!input?.email,
      blocked: isBlocked,
    };
  },

  savePhoneAndSendOtp({ input }: Input<SignUp>, { world }: Context) {
    const phoneNumber = world.phone(input?.phoneNumber ?? '');
    if (!phoneNumber) throw new Refusal('Please enter a valid phone number.');
    const person = world.find(phoneNumber);
    if (person) return { phoneFound: true, phoneNumber };
    if (world.closedPhones.has(phoneNumber)) return { phoneFound: false, blocked: true, phoneNumber };
    world.sendCode(phoneNumber);
    return { phoneFound: false, blocked: false, phoneNumber };
  },

  phoneOTPverification: ({ input }: Input<SignUp>, context: Context) => provePhone(input, context),

  /** Changes the phone number of the current user. */
  verifyPhoneOtp({ input }: Input<SignUp>, context: Context) {
    const { detail } = caller(context);
    const phone = context.world.phone(input?.phoneNumber ?? '');
    const owner = context.world.find(phone);
    if (owner && owner.detail !== detail) throw new Refusal(HAS_ACCOUNT);
    const check = checkCode(context.world, phone, input?.otp);
    if (check.success) detail.phoneNumber = phone;
    return check;
  },

  saveDobAndPrefill,
  /** Combines `phoneOTPverification` and `saveDobAndPrefill`. */
  verifyOtpAndPrefill({ input }: Input<SignUp>, context: Context) {
    const check = provePhone(input, context);
    return check.success ? { ...check, ...saveDobAndPrefill({ input }, context) } : check;
  },

  createVarnUser({ input }: Input<SignUp>, context: Context) {
    const { world } = context;
    const phone = provenPhone(context, input ?? {});
    const known = world.find(phone);
    // The app repeats this request if the response was lost. It must not create a second account.
    if (known?.detail.emailVerified) throw new Refusal(HAS_ACCOUNT);
    const email = freeEmail(world, input?.email, known);
    for (const name of ['firstName', 'lastName'] as const)
      if (!input?.[name]) throw new Refusal(`missing: ${name}`);
    const person = known ?? createAccount(world, phone, 'Signed up');
    const { firstName, middleName, lastName, address1, address2, city, state, zipCode, dob, idDoc } =
      input ?? {};
    Object.assign(person.detail, {
      email,
      firstName,
      middleName,
      lastName,
      address1,
      address2,
      city,
      state,
      zipCode,
      dob,
      idDoc: idDoc && { type: idDoc.type, value: idDoc.value && world.alias(idDoc.value) },
      meta: { lastOnboardedStep: 'EmailEnterScreen' },
    });
    world.sendCode(email);
    const { userId, userSub } = person.detail;
    return { success: true, userId, userSub, emailOtpResponse: { success: true, email } };
  },

  emailOTPverification({ input }: Input<SignUp>, { world }: Context) {
    const person = world.find(input?.phoneNumber ?? '');
    const email = (input?.email ?? '').toLowerCase();
    if (!person || person.detail.email !== email || !world.checkCode(email, input?.otp))
      return { success: false };
    completeSignUp(person);
    return { success: true, loginResponse: { AuthenticationResult: world.signIn(person) } };
  },

  saveEmailAndSendOtp({ input }: Input<SignUp>, context: Context) {
    const person = caller(context);
    const { world } = context;
    const email = freeEmail(world, input?.email, person);
    const { detail } = person;
    detail.meta = { lastOnboardedStep: 'EmailEnterScreen' };
    if (isProven(person, email)) {
      detail.email = email;
      completeSignUp(person);
      return { kycCheck: detail.kycCheck, email };
    }
    Object.assign(detail, { email, emailVerified: false });
    world.sendCode(email);
    return { kycCheck: 'pending', email };
  },

  verifyEmailOtp({ input }: Input<SignUp>, context: Context) {
    const person = caller(context);
    const { world } = context;
    const email = world.reveal(input?.email ?? '').toLowerCase();
    if (!world.checkCode(email, input?.otp)) return { success: false };
    person.detail.email = freeEmail(world, email, person);
    completeSignUp(person);
    return { success: true };
  },

  addUserToWaitlist({ input }: Input<SignUp>, context: Context) {
    const { world } = context;
    const phone = provenPhone(context, input ?? {});
    const known = world.find(phone);
    if (known?.detail.isKycCompleted) throw new Refusal(HAS_ACCOUNT);
    const email = freeEmail(world, input?.email, known);
    const person = known ?? createAccount(world, phone, 'Joined the wait-list');
    const { firstName, middleName, lastName, dob } = input ?? {};
    Object.assign(person.detail, { email, firstName, middleName, lastName, dob, userLoanStatus: 9 });
    person.detail.waitListNumber ??= FIRST_WAITLIST_NUMBER + world.people.length;
    world.sendCode(email);
    const { userId, userSub, waitListNumber } = person.detail;
    const emailOtpResponse = { success: true, email };
    return { success: true, userId, userSub, emailOtpResponse, userLoanStatus: 9, waitListNumber };
  },
};
