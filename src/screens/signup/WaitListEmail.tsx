import { useState } from 'react';
import { Keyboard } from 'react-native';
import { FormPage } from '../../components/layout/FormPage';
import { TextField } from '../../components/ui/TextField';
import { getDeviceInfo } from '../../device/getDeviceInfo';
import { getSardineSessionKey } from '../../device/riskSignals';
import { tokenizer } from '../../domains/auth/tokenizer';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { addUserToWaitListMutation } from '../../operations/signup';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { isValidateEmail } from '../../utils/contact';
import { reportKnownEmail } from './reportKnownEmail';
import { verifiedPhone } from './verifiedPhone';

interface WaitListEmailParams {
  firstName: string | null;
  middleName: string | null;
  lastName: string | null;
  isNotEmailVerified: boolean;
  unVerifiedEmail: string | null;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    WaitListEmail: WaitListEmailParams;
  }
}

export default function WaitListEmail() {
  const { firstName, middleName, lastName, isNotEmailVerified, unVerifiedEmail } =
    useParams<'WaitListEmail'>();
  const { nav } = useServices();
  const { later } = useLater();
  const fetch = useGraphQLFetch();
  const { session, user } = stores;
  const [email, setEmail] = useState((isNotEmailVerified && unVerifiedEmail) || '');
  const [error, setError] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);

  async function join(): Promise<string | undefined> {
    if (!isValidateEmail(email)) return 'Email is not valid';
    Keyboard.dismiss();
    const names = { firstName: firstName ?? '', middleName: middleName ?? '', lastName: lastName ?? '' };
    const aliases = await tokenizer({ email, ...names });
    if (!aliases?.email) return 'Something went wrong. Please try again';
    const input = {
      phoneNumber: await verifiedPhone(),
      ...aliases,
      dob: user.dateOfBirth,
      ...(await getDeviceInfo()),
      sardineSessionUUID: getSardineSessionKey(),
      userSub: user.detail?.userSub,
    };
    const isSameUser = watchUser();
    const result = await fetch(addUserToWaitListMutation, { variables: { input }, isVGS: true });
    if (!isSameUser()) return undefined;
    reportKnownEmail(result);
    if (!result || result.isError) return problemIn(result);
    const { success, emailOtpResponse, userSub, userId } = result.data?.addUserToWaitlist ?? {};
    if (!success) return problemIn(undefined);
    session.setEmail(email);
    user.setUserDetail({ email: emailOtpResponse?.email ?? email, userSub, userId });
    const params = { flow: 'verify_identity', isVGS: true, type: 'email' } as const;
    later(() => nav.push('Loose', { screen: 'VerifyOTP', params }));
    return undefined;
  }

  async function sendCodeHandler() {
    setError(undefined);
    setIsLoading(true);
    const problem = await join();
    setIsLoading(false);
    setError(problem);
  }

  return (
    <FormPage
      title="What’s your email?"
      subTitle="A 4-digit verification code will be sent on this email"
      buttonLabel="Send code"
      isLoading={isLoading}
      disabled={email.length < 4}
      onSubmit={sendCodeHandler}
    >
      <TextField
        aria-label="Email"
        value={email}
        errorMessage={error}
        onChangeText={(text) => setEmail(text.trim().toLowerCase())}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
        autoCorrect={false}
      />
    </FormPage>
  );
}
