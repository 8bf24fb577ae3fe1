import { useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { usePendingGuard } from '../../components/button/usePendingGuard';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { CODE_LENGTH, OtpInput } from '../../components/otp/OtpInput';
import { ResendCode } from '../../components/otp/ResendCode';
import { useResendTimer } from '../../components/otp/useResendTimer';
import { hideToast, showToast, toast } from '../../components/toast/showToast';
import { Press } from '../../components/ui/Press';
import { Text } from '../../components/ui/Text';
import { DeviceHeightMapper } from '../../constants/enums';
import { endAccess, refusalFor } from '../../domains/auth/accountAccess';
import { waitsForPhone } from '../../domains/auth/checkPhone';
import { isUserStale } from '../../domains/user/renewUser';
import { useKeyboard } from '../../hooks/useKeyboard';
import { useLater } from '../../hooks/useLater';
import { useParams } from '../../hooks/useParams';
import { screenHeight } from '../../platform/screen';
import { openHeldLink } from '../../push/heldLink';
import { takeUnlockAction } from '../../security/setupBiometric';
import { navigateToHomeScreen } from '../../services/goHome';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, entered, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { type EnterPINParams, pinTexts } from './pinScreen';
import { usePinReset } from './usePinReset';

declare module '../../constants/routes' {
  interface ScreenParams {
    EnterPIN: EnterPINParams;
  }
}

/** The keyboard is always open here. On lower screens, the picture would push the digits under the button. */
const hasRoomForPicture = screenHeight > DeviceHeightMapper.PIXEL_XL;

const INCORRECT_PIN = 'Incorrect PIN entered!';
const names = { set: 'Setup Kivo pin', confirm: 'Confirm Kivo Pin', enter: 'Enter Kivo Pin' } as const;

/** Opens `next` or the tabs, then the link that waited for the unlock. */
function enterApp(next: EnterPINParams['next'] | undefined) {
  stores.session.setKivoPINRequired(false);
  const user = stores.user.detail ?? {};
  // If the record is stale, this phone may have passed its check since: Home loads the new record, which decides. Users
  // who were refused for another reason stay out until a new record lets them in.
  const refusal = !(isUserStale() && waitsForPhone(user)) && refusalFor(user);
  if (refusal) return endAccess(refusal);
  navigateToHomeScreen(next);
  openHeldLink();
}

export default function EnterPIN() {
  const { nav } = useServices();
  const { later } = useLater();
  const params = useParams<'EnterPIN'>();
  const { PINScreenType: type = 'enter', moduleName = '' } = params;
  const [code, setCode] = useState('');
  const [error, setError] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);
  const [isSubmitted, setIsSubmitted] = useState(false);
  const cells = useRef<{ focus(): void }>(null);
  const page = useRef<ScrollView>(null);
  // On the smallest phones, the keyboard leaves no room for the texts above the digits.
  useKeyboard(() => page.current?.scrollToEnd());
  /** Ignores a second tap, which would close one screen too many. */
  const isConfirmed = useRef(false);
  const { canResend, restart } = useResendTimer();
  const reset = usePinReset(params);
  const { title, description, image, button } = pinTexts(type, params);
  const flow = type === 'enter' ? { flowName: moduleName } : undefined;

  useEffect(() => {
    if (type === 'verify') {
      opened(`(KA) Opened Verify ${params.enteredEmail ? 'Email' : 'Phone'} Security Screen`);
      requestCode();
    } else opened(`(KA) Opened ${names[type]} screen`, flow);
  }, []);

  async function requestCode() {
    clicked('(KA) Clicked Resend OTP on Verify Security Screen');
    restart();
    setCode('');
    setError(undefined);
    cells.current?.focus();
    setError(await reset.sendCode());
  }

  function checkTyped(typed: string) {
    setIsSubmitted(false);
    if (/\D/.test(typed)) setError('OTP must have only number digits');
    else if (error && typed.length === CODE_LENGTH) setError(undefined);
  }

  async function confirm() {
    if (isConfirmed.current) return;
    if (code !== params.enteredPIN) {
      const action = "(KA) Pin doesn't match on Confirm Kivo pin screen";
      PushEvent({ category: 'error', action, label: action });
      return showToast({ type: 'error', message: 'PIN does not match!' });
    }
    const { settings, session } = stores;
    isConfirmed.current = true;
    showToast({ type: 'successWithTick', message: 'Your PIN is set!' });
    settings.setKivoPIN(code);
    settings.setKivoPINEnabled(true);
    // Only one of the two locks can be active.
    settings.setBiometricEnabled(false);
    const isReturning = params.allowBack && !session.isBlockedForBiometricRegistration;
    session.setIsBlockedForBiometricRegistration(false);
    if (params.updatePINCase) {
      setIsLoading(true);
      setError(await reset.loginUserViaDeviceUUID(() => enterApp(params.next)));
      setIsLoading(false);
      // The sign-in can fail, for example offline. Then the user can try again.
      isConfirmed.current = false;
    } else if (isReturning && !params.fromInsuranceScreen) {
      nav.popUntil(params.closes ?? 3);
      openHeldLink();
    } else enterApp(params.next);
  }

  async function enter() {
    if (code !== stores.settings.kivoPIN) {
      return showToast({ type: 'error', message: INCORRECT_PIN });
    }
    // Otherwise it would lie over the result of the protected action.
    if (toast.get()?.message === INCORRECT_PIN) hideToast();
    const action = params.isGate ? takeUnlockAction() : undefined;
    if (!params.isGate) return enterApp(params.next);
    nav.pop();
    await action?.();
  }

  async function verify() {
    // Screen readers only announce a new element, so a second failure with the same message needs one.
    setError(undefined);
    setIsLoading(true);
    const proof = await reset.verify(code);
    setIsLoading(false);
    const next = { ...params, PINScreenType: 'set', updatePINCase: true } as const;
    // Replaces this screen, because a used code can't be entered again.
    if (proof === true) return later(() => nav.replace('EnterPIN', next));
    setError(proof.message);
    // After a failed request the user can send the same code again.
    if (proof.isRefused) setCode('');
  }

  function submit() {
    setIsSubmitted(true);
    if (type === 'verify') {
      clicked('(KA) Clicked Continue on Verify Security screen');
      return verify();
    }
    clicked(`(KA) Clicked Continue on ${names[type].replace('Pin', 'pin')} screen`, flow);
    if (type === 'set')
      return nav.push('EnterPIN', { ...params, PINScreenType: 'confirm', enteredPIN: code });
    return type === 'confirm' ? confirm() : enter();
  }

  const submitOnce = usePendingGuard(submit);
  const isComplete = code.length === CODE_LENGTH && !/\D/.test(code);
  return (
    <LayoutWrapper
      title="Security"
      withSafeView
      withScroll
      showTitle
      scrollViewRef={page}
      footer={
        <StickyFooter noBorder>
          <CustomButton label={button} loading={isLoading} disabled={!isComplete} onPress={submitOnce} />
        </StickyFooter>
      }
    >
      <Container fill>
        {!!image && hasRoomForPicture && (
          <CustomImage source={pictureAddress(image)} style={{ width: 75, height: 87, marginVertical: 16 }} />
        )}
        <Text preset="h1" role="heading" mt="s2">
          {title}
        </Text>
        <Text color="secondary" mt="s2" mb="s6">
          {description}
        </Text>
        <OtpInput
          otp={code}
          setOtp={setCode}
          onChanged={checkTyped}
          onFilled={() =>
            type !== 'verify' &&
            entered(`(KA) Entered pin on ${names[type].replace('Pin', 'pin')} screen`, flow)
          }
          onSubmit={() => isComplete && !isLoading && submitOnce()}
          startsOver={isSubmitted && !isLoading}
          otpInputRef={cells}
          isError={!!error}
          isSecret={type !== 'verify'}
          label={type === 'verify' ? 'Code' : 'PIN'}
        />
        {!!error && (
          <Text preset="small" color="red30" numberOfLines={2} mt="s2" role="alert">
            {error}
          </Text>
        )}
        {type === 'enter' && (
          <Press
            py="s3"
            mt="s2"
            style={{ alignSelf: 'flex-start' }}
            onPress={() => {
              clicked('(KA) Clicked Forgot Pin on Enter Pin Screen');
              nav.push('Loose', { screen: 'ForgotPIN', params: { next: params.next } });
            }}
          >
            <Text preset="small bold">Forgot PIN</Text>
          </Press>
        )}
        {type === 'verify' && <ResendCode canResend={canResend} onPress={requestCode} />}
      </Container>
    </LayoutWrapper>
  );
}
