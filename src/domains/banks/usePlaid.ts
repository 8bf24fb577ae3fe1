import { useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import type { LinkToken } from '../../operations/answers';
import { getLinkTokenQuery, getPreLinkTokenQuery, preLinkAccountMutation } from '../../operations/banks';
import { appPlatform, getUniqueId } from '../../platform/device';
import { useServices } from '../../services/useServices';
import { opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { sleep } from '../../utils/records';
import { type AccountInput, openPlaid } from './openPlaid';
import { usePlaidUpdate } from './usePlaidUpdate';

/** Time in which the bank's own page closes. */
const SETTLE_MS = 3000;

const LEFT = '(KA) Opened Error Screen post Account Information Screen  ';

/** Links a bank for whoever is signed in, or before the sign-up; signs in anew to one that is linked already. */
export function usePlaid() {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later, inFront } = useLater();
  const isRunning = useRef(false);
  const [step, setStep] = useState<'opening' | 'connecting'>();
  const [plaidError, setPlaidError] = useState(false);
  const [bankAccountData, setBankAccountData] = useState<AccountInput>();
  const [isPlaidConnectionSuccess, setIsPlaidConnectionSuccess] = useState(false);

  /** Lets the person choose an account. Nothing comes back when they leave, or when the bank pages don't open. */
  async function choose(token: LinkToken | null | undefined): Promise<AccountInput | undefined> {
    if (!token?.linkToken) return setPlaidError(true) as undefined;
    let account: AccountInput | undefined;
    let error: unknown;
    try {
      account = await openPlaid(token.linkToken);
      if (!account) later(nav.pop);
    } catch (failure) {
      error = failure;
    }
    setStep('connecting');
    await sleep(SETTLE_MS);
    if (account) opened('(KA) Opened Plaid Success Screen');
    else PushEvent({ category: 'returned', action: LEFT, label: LEFT, additionalData: { error } });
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
      const answer = await fetch(getLinkTokenQuery, { variables: { input: { platform: appPlatform } } });
      // The bank's pages open over this one, or not at all.
      await inFront();
      const action = '(KA) Opened Plaid Introduction Screen';
      opened(action, undefined, { iterable: true });
      const account = await choose(dataOf(answer)?.getLinkToken);
      if (!account) return;
      setBankAccountData(account);
      setIsPlaidConnectionSuccess(true);
    });

  /** The phone remembers the account, for somebody who isn't let in yet. */
  const preLinkBank = () =>
    run(async () => {
      const deviceUid = await getUniqueId();
      const input = { platform: appPlatform, deviceUid };
      const answer = await fetch(getPreLinkTokenQuery, { variables: { input } });
      await inFront();
      const account = await choose(dataOf(answer)?.getPreLinkToken);
      if (!account) return;
      const saved = await fetch(preLinkAccountMutation, { variables: { input: { deviceUid, ...account } } });
      if (!dataOf(saved)?.preLinkAccount?.success) return setPlaidError(true);
      later(() => nav.push('PreAuth', { screen: 'WaitListFirstStepKivo' }));
    });

  return {
    linkBank,
    preLinkBank,
    /** A run is going on: before the bank's pages, in them, or in the pause after them. */
    isLoading: step !== undefined,
    isGetLinkTokenLoading: step === 'opening',
    isConnecting: step === 'connecting',
    /** The account couldn't be linked, and the person should hear of it. */
    plaidError,
    setPlaidError,
    bankAccountData,
    isPlaidConnectionSuccess,
    setIsPlaidConnectionSuccessFalse: () => setIsPlaidConnectionSuccess(false),
    ...usePlaidUpdate(),
  };
}
