import { graphQLFetcher, isUnanswered } from '../../api/graphQLFetcher';
import type { Address } from '../../components/secure/addressErrors';
import { getDeviceInfo } from '../../device/getDeviceInfo';
import { getSardineSessionKey, getSocureSessionId } from '../../device/riskSignals';
import { tokenizer } from '../../domains/auth/tokenizer';
import { identifyUser } from '../../identity/userIdentity';
import { createVarnUserMutation } from '../../operations/signup';
import { attribution } from '../../platform/attribution';
import type { Aliases } from '../../platform/vault/types';
import { watchPerson } from '../../stores/session';
import { stores } from '../../stores/stores';
import { changesOf, keepAddress } from './address';
import { changedNames, hasChanged } from './identityPages';
import { ownPhone } from './ownPhone';

interface NewAccount {
  aliases: Aliases;
  address: Address;
  /** As it was known when the form opened. */
  knownAddress: Address;
  email: string;
  /** The page's name in events. */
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

/** Opens the account of somebody without a session, in one call. Gives the refusal, if there is one. */
export async function createAccount({
  aliases,
  address,
  knownAddress,
  email,
  title,
  debug,
}: NewAccount): Promise<{ refusal?: string; isLost?: boolean } | undefined> {
  const { session, user } = stores;
  const isSameUser = watchPerson();
  const known = user.tokenizedKycDetails;
  debug('(KA) Create Varn User case');
  // Somebody who has to correct their identity later finds the address filled in.
  keepAddress(address);
  const plain = { email, ...address };
  const tokenized = await tokenizer(plain);
  if (!tokenized?.email) {
    debug(`(KA) Tokenizer failed on ${title} Screen`, { inputToTokenize: plain });
    return { isLost: true };
  }
  // The phone number and birth date of somebody else are none of this account's.
  if (!isSameUser()) return { isLost: true };

  const changed = new Set<string>([
    ...Object.keys(changedNames(aliases)),
    ...Object.keys(changesOf(address, knownAddress)),
    ...(aliases.ssn && hasChanged('ssn', aliases) ? ['ssn'] : []),
    ...(tokenized.email !== known?.email ? ['email'] : []),
  ]);
  const keysChanged = order.filter((key) => changed.has(key));
  debug(`(KA) Create varn user keysChanged, ${title} Screen`, { keysChanged });

  const { ssn, ...names } = aliases;
  const input = {
    phoneNumber: await ownPhone(),
    ...names,
    ...tokenized,
    idDoc: { type: 'ssn', value: ssn ?? known?.ssn },
    dob: user.dateOfBirth,
    ...(await getDeviceInfo()),
    isWebSignup: false,
    userSignUpSession: '',
    userSub: user.detail?.userSub,
    socureDeviceRiskSessionId: await getSocureSessionId('signup'),
    keysChanged,
    sardineSessionUUID: getSardineSessionKey(),
  };
  const answer = await graphQLFetcher(createVarnUserMutation, { variables: { input }, isVGS: true });
  if (!answer || isUnanswered(answer) || !isSameUser()) return { isLost: true };
  if (answer.isError) return { refusal: answer.error.message };
  const { userId, userSub, emailOtpResponse } = answer.data?.createVarnUser ?? {};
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
