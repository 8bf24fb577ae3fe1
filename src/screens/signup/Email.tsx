import { useState } from 'react';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { FormPage } from '../../components/layout/FormPage';
import { SecureForm, useVaultForm } from '../../components/secure/SecureForm';
import { Email as SecureEmail } from '../../components/secure/secureFields';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useOpened } from '../../hooks/useOpened';
import { sendOTPtoEmailMutation } from '../../operations/auth';
import { existingEmailPhoneQuery } from '../../operations/signup';
import { userQuery } from '../../operations/user';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';

/** Changes the email of a user who is signed in. */
export default function Email() {
  useOpened('(KA) Opened update Email ID screen');
  const { nav, t } = useServices();
  const { later } = useLater();
  const fetch = useGraphQLFetch();
  const vault = useVaultForm();
  const [error, setError] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);

  async function change(email: string): Promise<string | undefined> {
    const token = stores.session.idToken;
    const current = await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup: true });
    if (!current || current.isError) return problemIn(current);
    if (current.data?.getUser?.tokenizeEmail === email) return t.do('error.validation.sameEmail');
    const existing = await fetch(existingEmailPhoneQuery, { variables: { input: { email, phone: '' } } });
    if (!existing || existing.isError) return problemIn(existing);
    const { emailFound, blocked } = existing.data?.checkExistingEmailPhone ?? {};
    if (emailFound) return t.do('error.validation.alreadyKivoEmail');
    if (blocked) return t.do('error.onboarding.signupEmail.blocked');
    const sent = await fetch(sendOTPtoEmailMutation, { variables: { input: { email } } });
    if (!sent || sent.isError) return problemIn(sent);
    const { success, email: nonVgsData } = sent.data?.sendOTPtoEmail ?? {};
    if (!success) return t.do('error.otp.send');
    const params = {
      flow: 'setting',
      isVGS: true,
      type: 'email',
      newTokenizedEmail: email,
      nonVgsData,
    } as const;
    later(() => nav.push('Loose', { screen: 'VerifyOTP', params }));
    return undefined;
  }

  async function collect(): Promise<string | undefined> {
    const collected = await vault.submit();
    if ('problem' in collected) return collected.problem;
    const alias = 'aliases' in collected && collected.aliases.email;
    if (alias) return change(alias);
    const action = '(KA) Entered invalid email on Enter Email Screen';
    PushEvent({ category: 'debug', action, label: action });
    return t.do('error.validation.email');
  }

  async function proceed() {
    clicked('(KA) Clicked Update on Email ID screen');
    setError(undefined);
    setIsLoading(true);
    const problem = await collect();
    setIsLoading(false);
    setError(problem);
  }

  return (
    <FormPage
      title="Email"
      subTitle="We will send a code to verify this email. You can use it to login later."
      buttonLabel="Update"
      isLoading={isLoading}
      onSubmit={proceed}
    >
      <SecureForm form={vault}>
        <SecureEmail placeholder="Email" errorMessage={error} />
      </SecureForm>
    </FormPage>
  );
}
