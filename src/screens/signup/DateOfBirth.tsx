import { checkSuccess } from '../../api/checkSuccess';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { getDeviceInfo } from '../../device/getDeviceInfo';
import { getSocureSessionId } from '../../device/riskSignals';
import { askForNotifications } from '../../domains/signup/askForNotifications';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { identifyUser } from '../../identity/userIdentity';
import { saveDobAndPrefillMutation } from '../../operations/signup';
import { updateUserMutation } from '../../operations/user';
import { attribution } from '../../platform/attribution';
import { tryToRegisterDevice } from '../../security/loginWithDevice';
import { problemIn } from '../../services/problemIn';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { BirthDatePage } from './BirthDatePage';
import { verifiedPhone } from './verifiedPhone';

interface DateOfBirthParams {
  isReviewDob: boolean;
  /** The user's record lacks the date. It is saved without looking up the identity. */
  isDobNull: boolean;
  /** The device signed the user in, but their identity check isn't finished. */
  isKycByPassedCase: boolean;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    DateOfBirth: DateOfBirthParams;
  }
}

const CREATED_EVENT_MS = 1000;

export default function DateOfBirth() {
  const { isReviewDob, isDobNull, isKycByPassedCase } = useParams<'DateOfBirth'>();
  const { inFront } = useLater();
  const fetch = useGraphQLFetch();
  const { session, user } = stores;

  async function continueWith(day: string): Promise<undefined> {
    user.setDateOfBirth(day);
    await inFront();
    // The `PreAuth` screens don't exist for users who are signed in.
    askForNotifications(session.isAuthenticated ? 'Loose' : 'PreAuth');
  }

  async function save(day: string, changes: { dob?: string }) {
    const variables = { input: { step: 'dobScreen', ...changes } };
    const result = checkSuccess(await fetch(updateUserMutation, { variables }));
    return problemIn(result) ?? continueWith(day);
  }

  async function lookUpIdentity(dob: string, isAgain: boolean) {
    const isSameUser = watchUser();
    const device = await getDeviceInfo();
    const socureDeviceRiskSessionId = await getSocureSessionId('dateOfBirth');
    const phoneNumber = await verifiedPhone();
    if (!isSameUser()) return undefined;
    if (!phoneNumber) return problemIn(undefined);
    const input = {
      phoneNumber,
      dob,
      ...device,
      socureDeviceRiskSessionId,
      ...(isAgain && { loginDobUpdate: true }),
    };
    const result = await graphQLFetcher(saveDobAndPrefillMutation, { variables: { input }, isVGS: true });
    if (!isSameUser()) return undefined;
    if (!result || result.isError) return problemIn(result);
    const { userId, prefillError, prefillData, prefillDataTokenized, loginResponse } =
      result.data?.saveDobAndPrefill ?? {};
    if (userId) {
      identifyUser(userId);
      setTimeout(() => attribution.logEvent('fe_user_created'), CREATED_EVENT_MS);
    }
    if (prefillError || !prefillData) {
      // No identity was found, so the form asks for everything.
      session.setPrefillError(true);
      return continueWith(dob);
    }
    // Has to come first: if another user's record is stored, this also clears the identity data.
    if (userId) user.setUserDetail({ userId });
    user.setKycDetails({ ...prefillData, ssn: prefillData.ssn?.replaceAll('-', '') });
    if (prefillDataTokenized) user.setTokenizedKycDetails({ ...prefillDataTokenized });
    const tokens = loginResponse?.AuthenticationResult;
    if (tokens?.IdToken)
      session.setTokens(tokens.AccessToken, tokens.RefreshToken, tokens.IdToken, tokens.ExpiresIn);
    session.setDobMismatchPrefillError(false, '');
    // An earlier request with a mistyped date may have set this.
    session.setPrefillError(false);
    if (tokens?.IdToken) await tryToRegisterDevice(tokens.IdToken, 'login');
    return isSameUser() ? continueWith(dob) : undefined;
  }

  async function proceed(day: string): Promise<string | undefined> {
    const isAgain = session.dobMismatchPrefillError || !!isKycByPassedCase;
    if (isAgain && day === session.mismatchedDob) return save(day, {});
    if (isDobNull) return save(day, { dob: day });
    return user.dateOfBirth === day ? continueWith(day) : lookUpIdentity(day, isAgain);
  }

  return (
    <BirthDatePage
      title={isReviewDob ? 'Review Date of birth' : 'Date of Birth'}
      initial={(isReviewDob && session.mismatchedDob) || undefined}
      onContinue={proceed}
    />
  );
}
