import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { checkSuccess } from '../../api/checkSuccess';
import type { Address } from '../../components/secure/addressErrors';
import { type FieldErrors, getKycFormVGSFieldErrors } from '../../components/secure/fieldErrors';
import { useVaultForm } from '../../components/secure/SecureForm';
import { NO_RESPONSE } from '../../constants/messages';
import { getSardineSessionKey, submitEvent } from '../../device/riskSignals';
import { isRefused } from '../../domains/auth/accountAccess';
import { endSignUp, signInAndProceed } from '../../domains/auth/signInAndProceed';
import { tokenizer } from '../../domains/auth/tokenizer';
import { useAddress } from '../../domains/user/AddressFields';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useNavigationPanel } from '../../hooks/useNavigationPanel';
import { useParams } from '../../hooks/useParams';
import { saveEmailAndSendOtpMutation } from '../../operations/signup';
import { updateUserMutation } from '../../operations/user';
import { appPlatform } from '../../platform/device';
import type { Aliases } from '../../platform/vault/types';
import { problemIn } from '../../services/problemIn';
import { services } from '../../services/services';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { type AnalyticsEvent, PushEvent } from '../../telemetry/PushEvent';
import { isValidateEmail } from '../../utils/contact';
import { changesOf, keepAddress } from './address';
import { createAccount } from './createAccount';
import {
  changedNames,
  changedSsn,
  Page,
  pageOfError,
  readOpening,
  titleOf,
  type VerifyIdentityParams,
} from './identityPages';
import { reportKnownEmail } from './reportKnownEmail';

declare module '../../constants/routes' {
  interface ScreenParams {
    VerifyIdentity: VerifyIdentityParams;
  }
}

function openCode() {
  // The code is for the email that was entered here, not for one of an earlier, unfinished sign-up.
  stores.session.setIsEmailVerifyOTPDroppedOffUser(false);
  const params = { flow: 'verify_identity', isVGS: true, type: 'email' } as const;
  services.nav.push('Loose', { screen: 'VerifyOTP', params });
}

export function useIdentityForm() {
  const params = useParams<'VerifyIdentity'>();
  const { nav, t } = useServices();
  const fetch = useGraphQLFetch();
  const { inFront, later } = useLater();
  const { session, user, global } = stores;
  const [opening] = useState(() => readOpening(params));
  const { options, skipSSN, skipEmailReview } = opening;
  const { activePage: page, setPage } = useNavigationPanel(opening.first);
  const address = useAddress(opening.address);
  const vault = useVaultForm();
  const [errors, setErrors] = useState<FieldErrors>({});
  const [message, setMessage] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);
  const [isSsnConfirmed, setIsSsnConfirmed] = useState(false);
  const [choice, setChoice] = useState({ index: -1, typed: options.length ? '' : opening.email });
  /**
   * The page whose secure values aren't saved yet. The vault returns no values as long as the fields of a later page
   * are empty.
   */
  const pending = useRef<'name' | 'ssn' | undefined>(undefined);
  const savedAddress = useRef<Partial<Address>>(opening.address);
  const title = titleOf(page, options);

  const flowName = global.flow ?? params.flowName;
  const report = (
    category: AnalyticsEvent['category'],
    action: `(KA) ${string}`,
    data?: Record<string, unknown>,
  ) => PushEvent({ category, action, label: action, additionalData: { ...data, flowName } });
  const debug = (action: `(KA) ${string}`, data?: Record<string, unknown>) => report('debug', action, data);

  useEffect(() => {
    // Reports the form as opened, also if it starts at a later page.
    if (page !== Page.NAME) report('opened', `(KA) Opened ${titleOf(Page.NAME, options)} Screen`);
  }, []);
  useEffect(() => report('opened', `(KA) Opened ${title} Screen`), [title]);

  const openPage = (next: number) => {
    setErrors({});
    setMessage(undefined);
    setPage(next);
  };

  /** Saves the changes of a user who is signed in. Returns the message to show if it fails. */
  async function save(
    step: string,
    { ssn, ...names }: Aliases,
    changes?: Partial<Address>,
  ): Promise<string | undefined> {
    const isSameUser = watchUser();
    const idDoc = ssn && { type: 'ssn', value: ssn };
    const variables = { input: { step, ...names, ...changes, ...(idDoc && { idDoc }) } };
    const result = checkSuccess(await fetch(updateUserMutation, { variables }));
    if (!isSameUser()) return undefined;
    const isSaved = !!result && !result.isError;
    // The next save compares its values with these, so that the user can undo a correction. Nobody knows what a failed
    // request has changed, so `undefined` makes the next one send the same fields again.
    const sent = Object.entries({ ...names, ...(ssn && { ssn }) });
    const savedAliases = Object.fromEntries(sent.map(([name, alias]) => [name, isSaved ? alias : undefined]));
    user.setTokenizedKycDetails({ ...user.tokenizedKycDetails, ...savedAliases });
    if (changes) savedAddress.current = isSaved ? address.address : {};
    if (!isSaved) return problemIn(result);
    if (changes) keepAddress(address.address);
    const alias = result.data?.updateUser?.tokenizePhoneNumber;
    if (alias) session.setTokenizedPhoneNumber(alias);
    return undefined;
  }

  async function finishName(aliases: Aliases) {
    const problem = session.idToken ? await save('nameScreen', changedNames(aliases)) : undefined;
    if (!problem) openPage(Page.ADDRESS);
    return problem;
  }

  async function finishAddress(aliases: Aliases) {
    if (session.idToken) {
      const names = pending.current === 'name' ? changedNames(aliases) : {};
      const changes = changesOf(address.address, savedAddress.current);
      const problem = await save('addressScreen', names, changes);
      if (problem) return problem;
      pending.current = undefined;
    }
    if (skipSSN && skipEmailReview) return signInAndProceed(fetch, inFront);
    openPage(skipSSN ? Page.EMAIL : Page.SSN);
    return undefined;
  }

  async function finishSsn(aliases: Aliases) {
    if (session.idToken) {
      const isNamePending = pending.current === 'name';
      const values = { ...changedSsn(aliases), ...(isNamePending && changedNames(aliases)) };
      const problem = await save('ssnScreen', values, isNamePending ? address.address : undefined);
      if (problem) return problem;
      pending.current = undefined;
    }
    if (skipEmailReview) return signInAndProceed(fetch, inFront);
    openPage(Page.EMAIL);
    return undefined;
  }

  /** Opens the next screen for this result of the identity check. */
  async function continueAfterCheck(
    kycCheck: string | undefined,
    email: string,
  ): Promise<string | undefined> {
    if (isRefused(kycCheck) || kycCheck === 'qualified') await renewUser();
    await inFront();
    if (isRefused(kycCheck)) {
      nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Sorry' } });
      return undefined;
    }
    if (kycCheck !== 'pending' && kycCheck !== 'qualified') return t.do('error.fallback.technical');
    session.setEmail(email);
    if (kycCheck === 'pending') {
      openCode();
      return undefined;
    }
    endSignUp(user.detail ?? {});
    return undefined;
  }

  async function finishEmail(aliases: Aliases) {
    const chosen = options[choice.index];
    const plain = choice.typed || chosen?.email || '';
    if (!session.idToken) {
      const failure = await createAccount({
        aliases,
        address: address.address,
        knownAddress: opening.address,
        email: plain,
        title,
        debug,
      });
      if (!failure) later(openCode);
      else if (failure.isLost) return problemIn(undefined);
      else return showRefusal(failure.refusal);
      return undefined;
    }
    if (pending.current === 'ssn') {
      const problem = await save('ssnScreen', changedSsn(aliases));
      if (problem) return problem;
      pending.current = undefined;
    }
    const tokenized = await tokenizer({ email: plain });
    if (!tokenized?.email) {
      debug(`(KA) Tokenizer failed on ${title} Screen`, { inputToTokenize: { email: plain } });
      return problemIn(undefined);
    }
    const input = { email: tokenized.email, sardineSessionUUID: getSardineSessionKey() };
    const result = await fetch(saveEmailAndSendOtpMutation, { variables: { input } });
    reportKnownEmail(result);
    if (!result || result.isError) return problemIn(result);
    const { kycCheck, email = plain } = result.data?.saveEmailAndSendOtp ?? {};
    const isOther = !choice.typed && choice.index > 0;
    // The backend sends no code to an email that it knows to be the user's.
    if (isOther && chosen?.isVerified && kycCheck !== 'pending')
      debug(`(KA) Skipped VerifyOTP step from ${title} Screen`);
    return continueAfterCheck(kycCheck, email);
  }

  /** Shows an error that names a field under that field. Returns any other message, which is shown below the form. */
  function showRefusal(refusal?: string): string | undefined {
    const fieldErrors = refusal ? getKycFormVGSFieldErrors(refusal, t) : {};
    const [text] = Object.values(fieldErrors);
    if (!text) return refusal || t.do('error.onboarding.kycForm.failed');
    const errorPage = pageOfError(fieldErrors);
    if (errorPage === Page.SSN && skipSSN) return text;
    setPage(errorPage);
    // The backend can refuse an address that looks complete here. No field shows an error then, so the form does.
    if (errorPage === Page.ADDRESS) return address.isComplete() ? text : undefined;
    setErrors(fieldErrors);
    return undefined;
  }

  /**
   * Fields of a later page may still be empty, so the form continues with the next page. Other errors are shown under
   * their field.
   */
  function showInvalid(invalid: string | string[]) {
    if (/(first|middle|last)Name is not a valid/.test(String(invalid))) {
      PushEvent({ category: 'entered', action: '(KA) Entered Invalid name on review name screen' });
    }
    const fieldErrors = getKycFormVGSFieldErrors(invalid, t);
    if (!Object.keys(fieldErrors).length) return setMessage(NO_RESPONSE);
    const errorPage = pageOfError(fieldErrors);
    if (errorPage > page) {
      pending.current = page === Page.SSN ? 'ssn' : 'name';
      openPage(page + 1);
    } else {
      setPage(errorPage);
      setErrors(fieldErrors);
    }
  }

  const finish = [finishName, finishAddress, finishSsn, finishEmail];

  async function continueHandler() {
    submitEvent().catch(() => undefined);
    setErrors({});
    setMessage(undefined);
    if (page === Page.EMAIL) {
      report('clicked', `(KA) Clicked Send Code on ${title} Screen`);
      if (choice.typed) {
        const isValid = isValidateEmail(choice.typed);
        debug(`(KA) Entered ${isValid ? 'valid' : 'invalid'} email on ${title} Screen`, {
          enteredEmail: choice.typed,
        });
        if (!isValid) return setErrors({ email: t.do('error.validation.email') });
      }
    } else report('clicked', `(KA) Clicked Continue on ${title}${page === Page.ADDRESS ? '' : ' Screen'}`);
    if (page === Page.ADDRESS && !address.isComplete()) return;

    setIsLoading(true);
    try {
      const isSameUser = watchUser();
      const collected = await vault.submit();
      // Another user may have signed in while the vault stored the fields: their account must not get these.
      if (!isSameUser()) return;
      if (appPlatform === 'ios') debug(`(KA) onVgsValueHandler ${title} Screen`, { info: collected });
      if ('invalid' in collected) showInvalid(collected.invalid);
      else if ('aliases' in collected) setMessage(await finish[page]?.(collected.aliases));
      else {
        report('error', `(KA) Error occurred on ${title} Screen`, { error: collected.problem });
        setMessage(collected.problem);
      }
    } catch (error) {
      report('error', `(KA) Error occurred on ${title} Screen`, { error });
      setMessage(t.do('error.fallback.technical'));
    } finally {
      setIsLoading(false);
    }
  }

  return {
    page,
    title,
    report,
    opening,
    address,
    vault,
    errors,
    message,
    isLoading,
    choice,
    setChoice,
    isSsnConfirmed,
    setIsSsnConfirmed,
    continueHandler,
    canContinue:
      page === Page.SSN ? isSsnConfirmed : page !== Page.EMAIL || choice.index >= 0 || choice.typed !== '',
    goBack() {
      // The fields of a hidden page still exist, so they would keep the keyboard open.
      Keyboard.dismiss();
      if (page === Page.NAME) nav.pop();
      else openPage(page === Page.EMAIL && skipSSN ? Page.ADDRESS : page - 1);
    },
  };
}
