import { randomBytes } from 'node:crypto';
import { type Context, caller, type Input } from '../../context';
import type { Person } from '../../people/person';
import { Refusal } from '../../refusal';
import { tagsFor } from '../../tags';
import type { World } from '../../world';

interface Credentials {
  username: string;
  isEmail: boolean;
  session: string;
  code: string;
  accessToken: string;
  refreshToken: string;
  email: string;
  phoneNumber: string;
}

interface Device {
  uuid: string;
}

const ENVIRONMENT_TOKEN = process.env.ENVIRONMENT_TOKEN ?? 'sandbox-environment';

const key = () => randomBytes(12).toString('hex');

/** Keys for outside services that the sandbox doesn't imitate. The app only needs them to exist. */
const keys = {
  MIXPANEL_ID: key(),
  APPSFLYER_DEV_KEY: key(),
  ITERABLE_API_KEY: key(),
  SARDINE_CLIENT_ID: key(),
  FRESHCHAT_ID: key(),
  FRESHCHAT_KEY: key(),
  SOCURE_SDK_KEY: key(),
  ZENDRIVE_SDK_KEY: key(),
};

/** A user who has only verified a phone number can't sign in yet: sign-up continues instead. */
const hasIdentity = ({ detail }: Person) => !!detail.email;

const newSession = (world: World, person: Person): string => {
  const session = `session_${key()}`;
  world.challenges.set(session, person);
  return session;
};

/** The user record that a sign-in returns. */
const signedInUser = ({ detail }: Person) => detail;

/** The user's identity data, in plain text and as tokens of the vault. */
function prefillOf(world: World, { detail, prefill }: Person) {
  const { firstName, middleName, lastName, address1, address2, city, state, zipCode, email, dob } = detail;
  const plain = {
    firstName,
    middleName,
    lastName,
    address1,
    address2,
    city,
    state,
    zipCode,
    email,
    dob,
    ...prefill,
  };
  const aliases = Object.entries(plain).map(([name, value]) => [name, value && world.alias(String(value))]);
  return {
    plain,
    aliases: { ...Object.fromEntries(aliases), phoneNumber: world.phoneAlias(detail.phoneNumber) },
  };
}

export const auth = {
  getKivoMobileEnv({ input }: Input<{ token: string }>, { origin }: Context) {
    if (input?.token !== ENVIRONMENT_TOKEN) throw new Refusal('Not authorised');
    return {
      ...keys,
      VGS_HOSTNAME: new URL(origin).host,
      VGS_GRAPHQL_URL: `${origin}/vault/graphql`,
      OTHER_PAYMENT_URL: `${origin}/`,
    };
  },

  cognitoSigninCode({ input }: Input<Credentials>, { world }: Context) {
    const username = input?.username ?? '';
    const person = world.find(username);
    if (!person)
      throw new Refusal('Looks like you don’t have an account yet. Please sign up.', 'USER_NOT_FOUND');
    world.sendCode(username);
    const { userLoanStatus, userSub } = person.detail;
    if (!hasIdentity(person)) return { success: true, userLoanStatus };
    return {
      userLoanStatus,
      Session: newSession(world, person),
      ChallengeParameters: { USERNAME: userSub },
    };
  },

  cognitoSignin({ input }: Input<Credentials>, { world }: Context) {
    const { username = '', session = '', code } = input ?? {};
    const person = world.find(username);
    if (!person) throw new Refusal('User does not exist.');
    if (!hasIdentity(person)) {
      if (!world.checkCode(username, code)) return { success: false };
      world.proven.set(person.detail.phoneNumber ?? '', '');
      const { plain, aliases } = prefillOf(world, person);
      return {
        success: true,
        dob: person.detail.dob,
        PrefillData: person.prefill && plain,
        prefillDataTokenized: aliases,
      };
    }
    if (world.challenges.get(session) !== person) {
      throw new Refusal('Your code has expired. Please ask for a new one.', 'SESSION_EXPIRED');
    }
    world.challenges.delete(session);
    // A wrong code invalidates the session, so the response contains a new one for the next attempt.
    if (!world.checkCode(username, code)) {
      if (!world.hasCode(username))
        throw new Refusal('Your code has expired. Please ask for a new one.', 'CODE_EXPIRED');
      return { response: { Session: newSession(world, person) } };
    }
    const { detail, prefillError, skipEmailReview } = person;
    world.proven.set(detail.phoneNumber ?? '', '');
    const { plain, aliases } = prefillOf(world, person);
    return {
      response: { AuthenticationResult: world.signIn(person) },
      userDetail: signedInUser(person),
      meta: detail.meta,
      prefillError,
      skipEmailReview,
      ...(!detail.isKycCompleted && !prefillError && { prefillData: plain, prefillDataTokenized: aliases }),
    };
  },

  userLogin({ input }: Input<Device>, context: Context) {
    const person = caller(context);
    const { world } = context;
    world.bindDevice(person, input?.uuid);
    const {
      userId,
      phoneNumber,
      userLoanStatus,
      isTaxUser,
      checkingAccountsLinked,
      checkingAccountsPreLinked,
    } = person.detail;
    if (phoneNumber && world.proven.get(phoneNumber) === '') world.proven.set(phoneNumber, input?.uuid ?? '');
    const userDetails = {
      tokenizePhoneNumber: world.phoneAlias(phoneNumber),
      userLoanStatus,
      isTaxUser,
      checkingAccountsLinked,
      checkingAccountsPreLinked,
    };
    return { success: true, userId, userDetails };
  },

  autoLoginWithDevice({ input }: Input<Device>, { world }: Context) {
    const person = world.people.find(({ devices }) => input?.uuid && devices.has(input.uuid));
    if (!person) throw new Refusal('This phone is not known. Please sign in.', 'UNKNOWN_DEVICE');
    world.proven.set(person.detail.phoneNumber ?? '', input!.uuid!);
    return {
      loginResponse: { AuthenticationResult: world.signIn(person) },
      userDetail: signedInUser(person),
    };
  },

  refreshJWTToken({ input }: Input<Credentials>, { world }: Context) {
    const AuthenticationResult = world.refresh(input?.refreshToken);
    if (!AuthenticationResult)
      throw new Refusal('Your session has ended. Please sign in.', 'SESSION_EXPIRED');
    return { AuthenticationResult };
  },

  cognitoSignOut({ input }: Input<Credentials>, context: Context) {
    const { devices, detail } = caller(context);
    devices.clear();
    context.world.proven.delete(detail.phoneNumber ?? '');
    context.world.signOut(input?.accessToken ?? '');
    return { success: true };
  },

  sendOTPtoEmail({ input }: Input<Credentials>, { world }: Context) {
    const email = world.reveal(input?.email ?? '');
    if (!email) throw new Refusal('Please enter an e-mail address.');
    world.sendCode(email);
    return { success: true, email };
  },
  sendOTPtoPhone({ input }: Input<Credentials>, { world }: Context) {
    const phoneNumber = world.phone(input?.phoneNumber ?? '');
    if (!phoneNumber) throw new Refusal('Please enter a phone number.');
    world.sendCode(phoneNumber);
    return { success: true, phoneNumber };
  },

  /** Passes the identity check of users who were only waiting for this device check. */
  deviceCheck({ input }: Input<{ sardineSessionUUID: string }>, context: Context) {
    const { detail } = caller(context);
    const success = !!input?.sardineSessionUUID;
    if (success && detail.sardineStatus === 'pending') {
      Object.assign(detail, { sardineStatus: 'passed', kycCheck: 'qualified' });
    }
    return { success };
  },

  getIterableKivoJWT: (_: unknown, context: Context) => `jwt-${caller(context).detail.userId}-${key()}`,

  getKivoTagSuggestions(_: unknown, context: Context) {
    const { firstName, lastName, userId } = caller(context).detail;
    const tags = tagsFor(`${firstName ?? 'kivo'}${lastName ?? ''}`, userId.replace(/\D/g, ''));
    return tags.filter((tag) => !context.world.isTagTaken(tag));
  },
};
