import { useRef, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import type { LinkToken } from '../../operations/bankResponses';
import { getLinkTokenQuery, getPreLinkTokenQuery, preLinkAccountMutation } from '../../operations/banks';
import { appPlatform, getUniqueId } from '../../platform/device';
import { useServices } from '../../services/useServices';
import { opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { sleep } from '../../utils/records';
import { type AccountInput, openPlaid } from './openPlaid';
import { usePlaidUpdate } from './usePlaidUpdate';

/** The screen of the bank-linking service needs this long to close. */
const SETTLE_MS = 3000;

const LEFT = '(KA) Opened Error Screen post Account Information Screen  ';

/** Reports that no account was chosen: the user has closed the service, or it didn't open. */
const reportEnd = (error: unknown) =>
  PushEvent({ category: 'returned', action: LEFT, label: LEFT, additionalData: { error } });

/** Links a bank, also before the sign-up, and reconnects a bank that is already linked. */
export function usePlaid() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later, inFront } = useLater();
  const isRunning = useRef(false);
  const [step, setStep] = useState<'opening' | 'connecting'>();
  const [plaidError, setPlaidError] = useState(false);
  const [bankAccountData, setBankAccountData] = useState<AccountInput>();
  const [isPlaidConnectionSuccess, setIsPlaidConnectionSuccess] = useState(false);

  /** Lets the user choose an account. Returns `undefined` if they cancel or if the service doesn't open. */
  async function choose(token: LinkToken | null | undefined): Promise<AccountInput | undefined> {
    if (!token?.linkToken) {
      reportEnd(new Error('No link token'));
      return setPlaidError(true) as undefined;
    }
    let account: AccountInput | undefined;
    let error: unknown;
    try {
      account = await openPlaid(token.linkToken, inFront);
      if (!account) later(nav.pop);
    } catch (failure) {
      error = failure;
    }
    setStep('connecting');
    await sleep(SETTLE_MS);
    if (account) opened('(KA) Opened Plaid Success Screen');
    else reportEnd(error);
    if (error) setPlaidError(true);
    return account;
  }

  async function run(link: () => Promise<void>) {
    if (isRunning.current) return;
    isRunning.current = true;
    setPlaidError(false);
    setStep('opening');
    try {
      await link();
    } finally {
      setStep(undefined);
      isRunning.current = false;
    }
  }

  const linkBank = () =>
    run(async () => {
      setIsPlaidConnectionSuccess(false);
      const result = await fetch(getLinkTokenQuery, { variables: { input: { platform: appPlatform } } });
      // The bank-linking service must not open over another screen.
      await inFront();
      const token = dataOf(result)?.getLinkToken;
      if (token?.linkToken) opened('(KA) Opened Plaid Introduction Screen', undefined, { iterable: true });
      const account = await choose(token);
      if (!account) return;
      setBankAccountData(account);
      setIsPlaidConnectionSuccess(true);
    });

  /**
   * For users on the waitlist, who have no profile yet: the backend saves the bank account under the id of the phone.
   */
  const preLinkBank = () =>
    run(async () => {
      const deviceUid = await getUniqueId();
      const input = { platform: appPlatform, deviceUid };
      const result = await fetch(getPreLinkTokenQuery, { variables: { input } });
      await inFront();
      const account = await choose(dataOf(result)?.getPreLinkToken);
      if (!account) return;
      const saved = await fetch(preLinkAccountMutation, { variables: { input: { deviceUid, ...account } } });
      if (!dataOf(checkSuccess(saved))) return setPlaidError(true);
      later(() => nav.push('PreAuth', { screen: 'WaitListFirstStepKivo' }));
    });

  return {
    linkBank,
    preLinkBank,
    /** True before the bank-linking service opens, while it is open, and until its screen has closed. */
    isLoading: step !== undefined,
    isGetLinkTokenLoading: step === 'opening',
    isConnecting: step === 'connecting',
    /** The account couldn't be linked, and the user should see an error. */
    plaidError,
    setPlaidError,
    bankAccountData,
    isPlaidConnectionSuccess,
    setIsPlaidConnectionSuccessFalse: () => setIsPlaidConnectionSuccess(false),
    ...usePlaidUpdate(),
  };
}
