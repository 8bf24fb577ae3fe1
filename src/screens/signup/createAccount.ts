import { graphQLFetcher } from '../../api/graphQLFetcher';
import type { Address } from '../../components/secure/addressErrors';
import { getDeviceInfo } from '../../device/getDeviceInfo';
import { getSardineSessionKey, getSocureSessionId } from '../../device/riskSignals';
import { inTime } from '../../flows/inTime';
import { tokenizer } from '../../flows/tokenizer';
import { identifyUser } from '../../identity/userIdentity';
import { createVarnUserMutation } from '../../operations/signup';
import { attribution } from '../../platform/attribution';
import type { Aliases } from '../../platform/vault/types';
import { stores } from '../../stores/stores';
import { addressOnRecord, changesOf } from './AddressFields';
import { changedNames, hasChanged } from './identityPages';

interface NewAccount {
  aliases: Aliases;
  address: Address;
  email: string;
  report: (action: `(KA) ${string}`, data?: Record<string, unknown>) => void;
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
  email,
  report,
}: NewAccount): Promise<{ refusal?: string; isLost?: boolean } | undefined> {
  const { session, user } = stores;
  const known = user.tokenizedKycDetails;
  report('(KA) Create Varn User case');
  const plain = { email, ...address };
  const tokenized = await inTime(tokenizer(plain));
  if (!tokenized?.email) {
    report('(KA) Tokenizer failed', { inputToTokenize: plain });
    return { isLost: true };
  }

  const changed = new Set<string>([
    ...Object.keys(changedNames(aliases)),
    ...Object.keys(changesOf(address, addressOnRecord(user.kycDetails))),
    ...(aliases.ssn && hasChanged('ssn', aliases) ? ['ssn'] : []),
    ...(tokenized.email !== known?.email ? ['email'] : []),
  ]);
  const keysChanged = order.filter((key) => changed.has(key));
  report('(KA) Create varn user keysChanged', { keysChanged });

  const { ssn, ...names } = aliases;
  const input = {
    phoneNumber: session.tokenizedPhoneNumber,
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
  const answer = await inTime(graphQLFetcher(createVarnUserMutation, { variables: { input }, isVGS: true }));
  if (!answer) return { isLost: true };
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
