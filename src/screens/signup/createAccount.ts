import { graphQLFetcher, isUnanswered } from '../../api/graphQLFetcher';
import type { Address } from '../../components/secure/addressErrors';
import { getDeviceInfo } from '../../device/getDeviceInfo';
import { getSardineSessionKey, getSocureSessionId } from '../../device/riskSignals';
import { tokenizer } from '../../domains/auth/tokenizer';
import { identifyUser } from '../../identity/userIdentity';
import { createVarnUserMutation } from '../../operations/signup';
import { attribution } from '../../platform/attribution';
import type { Aliases } from '../../platform/vault/types';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { changesOf, keepAddress } from './address';
import { changedNames, hasChanged } from './identityPages';
import { verifiedPhone } from './verifiedPhone';

interface NewAccount {
  aliases: Aliases;
  address: Address;
  /** The address that the form was filled in with. */
  knownAddress: Address;
  email: string;
  /** The page's title, which is part of the events' names. */
  title: string;
  debug: (action: `(KA) ${string}`, data?: Record<string, unknown>) => void;
}

const order = [
  'firstName',
  'middleName',
  'lastName',
  'address1',
  'address2',
  'city',
  'state',
  'zipCode',
  'ssn',
  'email',
] as const;

/**
 * Creates the account of a user who isn't signed in. Returns `undefined` on success, otherwise the backend's error
 * message, or `isLost` if there was no response.
 */
export async function createAccount({
  aliases,
  address,
  knownAddress,
  email,
  title,
  debug,
}: NewAccount): Promise<{ refusal?: string; isLost?: boolean } | undefined> {
  const { session, user } = stores;
  const isSameUser = watchUser();
  const knownAliases = user.tokenizedKycDetails;
  debug('(KA) Create Varn User case');
  // If the user has to correct their identity later, the form shows this address.
  keepAddress(address);
  const plain = { email, ...address };
  const tokenized = await tokenizer(plain);
  if (!tokenized?.email) {
    debug(`(KA) Tokenizer failed on ${title} Screen`, { inputToTokenize: plain });
    return { isLost: true };
  }
  // If another user has signed in, `stores` holds their phone number and date of birth.
  if (!isSameUser()) return { isLost: true };

  const changed = new Set<string>([
    ...Object.keys(changedNames(aliases)),
    ...Object.keys(changesOf(address, knownAddress)),
    ...(aliases.ssn && hasChanged('ssn', aliases) ? ['ssn'] : []),
    ...(tokenized.email !== knownAliases?.email ? ['email'] : []),
  ]);
  const keysChanged = order.filter((key) => changed.has(key));
  debug(`(KA) Create varn user keysChanged, ${title} Screen`, { keysChanged });

  const { ssn, ...names } = aliases;
  const input = {
    phoneNumber: await verifiedPhone(),
    ...names,
    ...tokenized,
    idDoc: { type: 'ssn', value: ssn ?? knownAliases?.ssn },
    dob: user.dateOfBirth,
    ...(await getDeviceInfo()),
    isWebSignup: false,
    userSignUpSession: '',
    userSub: user.detail?.userSub,
    socureDeviceRiskSessionId: await getSocureSessionId('signup'),
    keysChanged,
    sardineSessionUUID: getSardineSessionKey(),
  };
  const result = await graphQLFetcher(createVarnUserMutation, { variables: { input }, isVGS: true });
  if (!result || isUnanswered(result) || !isSameUser()) return { isLost: true };
  if (result.isError) return { refusal: result.error.message };
  const { userId, userSub, emailOtpResponse } = result.data?.createVarnUser ?? {};
  if (!emailOtpResponse?.success) return {};
  if (userId) {
    identifyUser(userId);
    attribution.logEvent('fe_user_created');
  }
  const sentTo = emailOtpResponse.email ?? email;
  user.setUserDetail({ email: sentTo, userSub, userId });
  session.setEmail(sentTo);
  return undefined;
}
