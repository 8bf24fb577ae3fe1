import { useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { graphQLFetcher } from '../../api/graphQLFetcher';
import { FormPage } from '../../components/layout/FormPage';
import type { Address } from '../../components/secure/addressErrors';
import { ErrorMessage } from '../../components/ui/ErrorMessage';
import { LoanStatus } from '../../constants/enums';
import { submitEvent } from '../../device/riskSignals';
import { isRefused } from '../../domains/auth/accountAccess';
import { AddressFields, useAddress } from '../../domains/user/AddressFields';
import { useDisableBack } from '../../hooks/useDisableBack';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { updateUserMutation, userQuery } from '../../operations/user';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { entered } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { addressOnRecord, changesOf, keepAddress, trackAddress } from './address';

const eventNames: Record<keyof Address, [name: string, key: string]> = {
  address1: ['Apt/House', 'AptHouse'],
  address2: ['Street/Area', 'StreetArea'],
  city: ['City', 'city'],
  state: ['State', 'state'],
  zipCode: ['ZIP code', 'zipCode'],
};

/** For users who started their sign-up on the web. */
export default function VerifyAddress() {
  useDisableBack();
  const { nav } = useServices();
  const { inFront } = useLater();
  const fetch = useGraphQLFetch();
  const { session, user } = stores;
  const [initialAddress] = useState(() => addressOnRecord(user.kycDetails));
  const form = useAddress(initialAddress);
  const [problem, setProblem] = useState<string>();
  const [isLoading, setIsLoading] = useState(false);

  async function save(): Promise<string | undefined> {
    const input = { step: 'EmailEnterScreen', ...changesOf(form.address, addressOnRecord(user.kycDetails)) };
    const token = session.idToken;
    const isSameUser = watchUser();
    const saved = checkSuccess(await fetch(updateUserMutation, { variables: { input } }));
    if (!isSameUser()) return undefined;
    if (!problemIn(saved)) keepAddress(form.address);
    const result = problemIn(saved)
      ? saved
      : await graphQLFetcher(userQuery, { token, isVGS: true, bypassDedup: true });
    if (!result || result.isError) return problemIn(result);
    const record = result.data && 'getUser' in result.data ? result.data.getUser : undefined;
    if (!record) return problemIn(undefined);
    await inFront();
    user.setUserDetail(record);
    const { userAccountStatus, userLoanStatus, kycCheck } = record;
    const isBlocked = userLoanStatus === LoanStatus.BLOCKED || isRefused(kycCheck);
    if (userAccountStatus === 'deactivated') nav.replace('Loose', { screen: 'RestoreAccount' });
    else if (kycCheck === 'pending' || isBlocked) {
      const screen = isBlocked ? 'Sorry' : 'KYCVerificationPending';
      nav.push('Loose', { screen: 'Feedbacks', params: { screen } });
    } else {
      session.setIsAuthenticated(true);
      nav.restart('Loose', { screen: 'Username' });
    }
    return undefined;
  }

  async function proceed() {
    submitEvent().catch(() => undefined);
    const action = '(KA) Clicked Continue Address Screen';
    PushEvent({ category: 'clicked', action, label: `${action} ` });
    if (!form.isComplete()) return;
    setProblem(undefined);
    setIsLoading(true);
    const message = await save();
    setIsLoading(false);
    setProblem(message);
  }

  return (
    <FormPage
      title="Review address"
      subTitle="Your current home address where you receive your bank statements and other documents"
      onBackPress={nav.pop}
      buttonLabel="Continue"
      isLoading={isLoading}
      onSubmit={proceed}
    >
      <AddressFields
        form={form}
        onType={trackAddress}
        labels={{ address1: 'Apartment/House', address2: 'Street/Area' }}
        isZipFree
        report={(field) => {
          const [name, key] = eventNames[field];
          entered(`(KA) Entered ${name}`, { [key]: initialAddress[field] });
        }}
      />
      <ErrorMessage message={problem} />
    </FormPage>
  );
}
