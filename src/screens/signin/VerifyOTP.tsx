import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { CustomActivityIndicator } from '../../components/button/CustomActivityIndicator';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { CODE_LENGTH, OtpInput } from '../../components/otp/OtpInput';
import { ResendCode } from '../../components/otp/ResendCode';
import { useResendTimer } from '../../components/otp/useResendTimer';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { CHECK_CONNECTION, NO_RESPONSE } from '../../constants/messages';
import { createDeviceCheck } from '../../domains/auth/createDeviceCheck';
import { useGetStatus } from '../../domains/user/useGetStatus';
import { useBackKey } from '../../hooks/useBackKey';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { sendOTPtoEmailMutation, sendPhoneOTPMutation } from '../../operations/auth';
import { useStores } from '../../stores/useStores';
import { clicked, entered, opened } from '../../telemetry/events';
import { codeHeading } from './codeHeading';
import type { VerifyOTPParams } from './codeScreenParams';
import { useCodeSignIn } from './useCodeSignIn';
import { useSignIn } from './useSignIn';
import { useVerifyCode } from './useVerifyCode';

declare module '../../constants/routes' {
  interface ScreenParams {
    VerifyOTP: VerifyOTPParams;
  }
}

export default observer(function VerifyOTP() {
  const { session } = useStores();
  const params = useParams<'VerifyOTP'>();
  const { flow, userLoanStatus, userCurrentEmail, userCurrentPhonenumber } = params;
  const type = params.type ?? (session.email || flow === 'verify_identity' ? 'email' : 'phone');
  const channel = session.email ? 'Email' : 'Phone No';

  const fetch = useGraphQLFetch();
  const { inFront } = useLater();
  useGetStatus();
  const [code, setCode] = useState('');
  const [isLoading, setIsLoading] = useState(false);
  const [error, setError] = useState<string>();
  const boxes = useRef<{ focus(): void }>(null);
  const { canResend, restart } = useResendTimer();

  const fail = (message = CHECK_CONNECTION) => setError(message);
  const clearCode = () => {
    setCode('');
    boxes.current?.focus();
  };
  const contact = session.email ?? session.phoneNumber ?? '';
  const resending = useSignIn(contact, !!session.email);
  const signIn = useCodeSignIn({
    fetch,
    fail,
    inFront,
    clearCode,
    deviceCheckHandler: createDeviceCheck(fetch),
  });
  const verify = useVerifyCode({ params: { ...params, type }, fetch, fail, inFront });

  useEffect(() => {
    if (!session.email && !session.phoneNumber) return;
    const action = session.email ? '(KA) Opened Verify Email Screen' : '(KA) Opened Verify Phone No Screen';
    const flowName = flow === 'login' ? 'Login' : flow;
    opened(action, { flowName, userLoanStatus });
  }, [session.email, session.phoneNumber]);

  // The settings open this screen without sending a code to the current email or phone number, so this sends it.
  useEffect(() => {
    if (userCurrentEmail || userCurrentPhonenumber) sendCode();
  }, []);

  // The back key does nothing while a code is checked, like the header's arrow: a used code can't be entered again, so
  // the user couldn't continue.
  useBackKey(() => isLoading);

  async function sendCode() {
    const isNew = flow === 'setting';
    const email = userCurrentEmail ?? (isNew ? params.newTokenizedEmail : session.email);
    const phoneNumber = userCurrentPhonenumber ?? (isNew ? params.newTokenizedPhone : session.phoneNumber);
    const byEmail = userCurrentEmail || (!userCurrentPhonenumber && type === 'email');
    const result = byEmail
      ? checkSuccess(await graphQLFetcher(sendOTPtoEmailMutation, { variables: { input: { email } } }))
      : checkSuccess(await graphQLFetcher(sendPhoneOTPMutation, { variables: { input: { phoneNumber } } }));
    if (!result || result.isError) fail(result?.error.message);
  }

  async function resend() {
    const action = `(KA) Clicked Resend Code on Verify ${channel}screen` as const;
    clicked(action);
    restart();
    setError(undefined);
    clearCode();
    await (flow === 'login' ? resending.initiateSignIn(true) : sendCode());
  }

  function checkTyped(text: string) {
    if (/\D/.test(text)) setError('OTP must have only number digits');
    else if (error && text.length === 4) setError(undefined);
  }

  async function submit(filled: string) {
    if (isLoading || /\D/.test(filled)) return;
    const action = `(KA) Entered Code on Verify ${channel} screen` as const;
    entered(action);
    setIsLoading(true);
    await (flow === 'login' ? signIn(filled) : verify(filled));
    setIsLoading(false);
  }

  /** Sends the same code again. Without this, the user would have to delete and retype a digit. */
  function retry() {
    setError(undefined);
    submit(code);
  }

  const { title, subTitle, bold } = codeHeading({ ...params, type }, session);
  const problem = error ?? resending.errorMessage;
  const isUnanswered = error === CHECK_CONNECTION || error === NO_RESPONSE;
  const canRetry = isUnanswered && code.length === CODE_LENGTH && !isLoading;
  return (
    <LayoutWrapper
      title={title}
      withSafeView
      withKeyboardAvoidingView
      onBackPress={isLoading ? () => undefined : undefined}
    >
      <PageHeading title={title} subTitle={subTitle} subTitleBoldText={bold} />
      <Container>
        <Stack row align="center" gap="s4">
          <OtpInput
            otp={code}
            setOtp={setCode}
            onChanged={checkTyped}
            onFilled={submit}
            // A complete code is checked at once. If it still stands here afterwards, it was refused.
            startsOver={code.length === CODE_LENGTH && !isLoading}
            otpInputRef={boxes}
            isError={!!problem}
          />
          {isLoading && <CustomActivityIndicator size={40} />}
        </Stack>
        {!!problem && (
          <Text preset="small" color="red30" numberOfLines={2} mt="s2" role="alert">
            {problem}
          </Text>
        )}
        <Stack row gap="s6">
          {canRetry && (
            <Press onPress={retry} py="s3" mt="s3">
              <Text preset="small bold">Try again</Text>
            </Press>
          )}
          <ResendCode canResend={canResend} onPress={resend} />
        </Stack>
      </Container>
    </LayoutWrapper>
  );
});
