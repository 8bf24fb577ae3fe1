import { useEffect, useState } from 'react';
import { CountryCode } from '../../components/contact/CountryCode';
import { FormPage } from '../../components/layout/FormPage';
import { SecureForm, useVaultForm } from '../../components/secure/SecureForm';
import { PhoneNumber as SecurePhoneNumber } from '../../components/secure/secureFields';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { config } from '../../config/config';
import type { NavigationFlow } from '../../constants/enums';
import { submitEvent } from '../../device/riskSignals';
import { phoneAlias } from '../../domains/auth/tokenizer';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { openInAppBrowser } from '../../platform/browser';
import { isVaultIncluded } from '../../platform/vault/form';
import { useServices } from '../../services/useServices';
import { clicked, entered } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { getFormattedNumber } from '../../utils/contact';
import { usePhoneStep } from './usePhoneStep';

interface PhoneNumberParams {
  flow: NavigationFlow;
  /** Shows a plain text field in place of the vault's secure field. The vault gets its number afterwards. */
  bypassVGS: boolean;
  newEmail: string;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    PhoneNumber: PhoneNumberParams;
  }
}

const Consent = ({ flow }: { flow: string }) => {
  const link = (label: string, event: `(KA) ${string}`, path: string) => (
    <Text
      preset="small"
      underline
      role="link"
      onPress={() => {
        clicked(`${event} ${flow}`);
        openInAppBrowser(config.website + path);
      }}
    >
      {label}
    </Text>
  );
  return (
    <Text preset="small" color="secondary" align="center">
      By continuing, you agree to our {link('Terms', '(KA) Clicked T&C on Enter phone screen', '/terms')} and{' '}
      {link('Privacy Policy', '(KA) Clicked Privacy Policy on Enter Phone screen', '/privacy')}.
    </Text>
  );
};

export default function PhoneNumber() {
  useOpened('(KA) Opened Welcome Screen');
  const params = useParams<'PhoneNumber'>();
  const isSetting = params.flow === 'setting';
  const flow = isSetting ? 'setting' : 'onboarding';
  const { t } = useServices();
  const { isLoading, error, submit } = usePhoneStep(isSetting, params.newEmail);
  const [text, setText] = useState('');
  const vault = useVaultForm();
  // Links open this screen without `bypassVGS`, but not every phone has the secure field.
  const isPlain = params.bypassVGS || !isVaultIncluded();

  useEffect(() => {
    const action = '(KA) Phone no. error on welcome screen';
    if (error) PushEvent({ category: 'error', action, label: action, additionalData: { error } });
  }, [error]);

  async function plainAlias() {
    if (!/^\d{3}-\d{3}-\d{4}$/.test(text.trim())) return { problem: t.do('error.validation.phoneNumber') };
    const alias = await phoneAlias(text);
    return alias ? { alias } : { problem: t.do('error.fallback.network') };
  }
  async function secureAlias() {
    const collected = await vault.submit();
    if ('problem' in collected) return collected;
    const alias = 'aliases' in collected && collected.aliases.phoneNumber;
    return alias ? { alias } : { problem: t.do('error.validation.phoneNumber') };
  }

  function proceed() {
    if (isSetting) clicked('(KA) Clicked Update on Welcome screen');
    submitEvent().catch(() => undefined);
    return submit(isPlain ? plainAlias : secureAlias);
  }

  return (
    <FormPage
      title="Welcome!"
      subTitle="Enter your phone number to continue"
      isAuthenticationFlow={isSetting}
      footer={!isSetting && <Consent flow={flow} />}
      buttonLabel={isSetting ? 'Update' : 'Send code'}
      isLoading={isLoading}
      onSubmit={proceed}
    >
      {isPlain ? (
        <TextField
          aria-label="Phone number"
          value={text}
          onChangeText={(typed) => setText(getFormattedNumber(typed))}
          onBlur={() => {
            if (text) entered('(KA) Entered Phone no. on Welcome Screen', { PhoneNumber: text });
          }}
          errorMessage={error}
          keyboardType="phone-pad"
          autoComplete="tel"
          autoFocus
          before={<CountryCode />}
        />
      ) : (
        <SecureForm form={vault}>
          <SecurePhoneNumber errorMessage={error} />
        </SecureForm>
      )}
      <Text preset="xsmall" color="secondary">
        Kivo will send you transactional messages on this number. Message and data rates may apply. Message
        frequency varies. Text HELP for help. Text STOP to cancel.
      </Text>
    </FormPage>
  );
}
