import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { isUnknown } from '../../api/graphQLFetcher';
import { LoanStatus } from '../../constants/enums';
import type { AccountInput } from '../../domains/banks/openPlaid';
import { renewUser } from '../../domains/user/renewUser';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { userIncomeBillsQuery } from '../../operations/advance';
import { addAccountMutation, checkInstitutionLinkStatusQuery } from '../../operations/banks';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened, report } from '../../telemetry/events';
import { sleep } from '../../utils/records';
import { needsIncome, openNextAfterBank } from './afterLinking';

/** Why a bank isn't linked. Only after "failed" the user can send the same request again. */
export type Obstacle =
  | 'underReview'
  | 'alreadyLinked'
  | 'linkedByOther'
  | 'mismatch'
  | 'unsupported'
  | 'noChecking'
  | 'takingLonger'
  | 'failed';

/** Longer than the timeout of the gateway, whose response (504) means that the backend is still linking the bank. */
const LINK_TIMEOUT_MS = 90_000;
const GATEWAY_TIMEOUT = 504;

/** Checked in this order: the first code that the error contains decides. */
const refusals: [code: string, obstacle: Obstacle, event: `(KA) ${string}`][] = [
  ['ACCOUNT_UNDER_REVIEW', 'underReview', '(KA) Opened Account Under Review Screen'],
  ['ACCOUNT_ALREADY_LINKED', 'alreadyLinked', '(KA) Opened Account already linked'],
  [
    'ACCOUNT_LINKED_TO_OTHER_USER',
    'linkedByOther',
    '(KA) Opened Account already linked by another Kivo user',
  ],
  ['VERIFICATION_CHECK_FAILED', 'mismatch', '(KA) Opened ID Mismatch Screen'],
];
const UNSUPPORTED = 'UNSUPPORTED_INSTITUTION';

function isUnderway() {
  const { plaidAccountsLinked, plaidStatus } = stores.user.detail ?? {};
  return plaidAccountsLinked === 0 && plaidStatus === 'initiated';
}

/** Links the chosen account, waits until the backend has read it, and opens the next screen of the flow. */
export function useConnectBank(input: AccountInput, onClose: () => void, returns = false) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const [flow] = useState(() => stores.global.flow);
  const { data: user, isLoading } = useUserData();
  const [step, setStep] = useState(1);
  const [obstacle, setObstacle] = useState<Obstacle>();
  const isAdded = useRef(false);

  async function addAccount(): Promise<Obstacle | undefined> {
    const { preference } = stores;
    const { userId } = stores.user.detail ?? {};
    const { requestedBankId } = preference.unfinishedOf(userId);
    const bankId = input.institution.id;
    // Don't add the account again if the backend is already linking it. The stored record may be outdated. If the
    // request came from another phone, nobody knows which bank is being linked, so it counts as this one.
    const mayBeLinking = !requestedBankId || requestedBankId === bankId;
    if (mayBeLinking && isUnderway() && (await renewUser()) && isUnderway()) return undefined;
    preference.setUnfinished(userId, { requestedBankId: bankId });
    const response = await fetch(addAccountMutation, { variables: { input }, limitMs: LINK_TIMEOUT_MS });
    const isLinked = dataOf(response)?.addAccount?.success;
    // The user can choose this bank again while the previous one is still being imported.
    if (!isLinked && !isUnknown(response)) preference.setUnfinished(userId, { requestedBankId });
    if (!response) return 'failed';
    if (isLinked) {
      setStep(2);
      return undefined;
    }
    const { code = '', statusCode } = response.isError ? response.error : {};
    const refusal = refusals.find(([text]) => code.includes(text));
    if (refusal) {
      opened(refusal[2]);
      // An earlier request may have linked the bank although its response was lost. The stored record lacks it then.
      if (refusal[1] === 'alreadyLinked') renewUser();
      return refusal[1];
    }
    if (code.includes(UNSUPPORTED)) {
      report('opened', '(KA) Opened Error Unsupported bank screen ');
      return 'unsupported';
    }
    if (statusCode === GATEWAY_TIMEOUT) return undefined;
    clicked('(KA) Opened This is Taking Longer Screen');
    // The bank may be linked although no response came. A new customer who goes back then isn't asked for a bank again.
    renewUser();
    return 'takingLonger';
  }

  /** Checks a second time if the backend hasn't read the bank yet. */
  async function checkForPendingLink(mayRepeat = true): Promise<Obstacle | undefined> {
    const response = await fetch(checkInstitutionLinkStatusQuery);
    if (!response) return 'failed';
    if (response.isError) {
      if (response.error.isUnanswered) return 'failed';
      if (response.error.statusCode !== GATEWAY_TIMEOUT) return undefined;
      opened('(KA) Opened This is Taking Longer bottomSheet', {
        error: 'checkInstitutionLinkStatus thrown 504',
      });
      return 'takingLonger';
    }
    if (!response.data?.checkForInstitutionLinkStatus?.pendingLink) return undefined;
    return mayRepeat ? checkForPendingLink(false) : 'takingLonger';
  }

  async function connect(): Promise<Obstacle | undefined> {
    if (!isAdded.current) {
      const refusal = await addAccount();
      if (refusal) return refusal;
      isAdded.current = true;
      renewUser();
    }
    if (input.accounts && !input.accounts.some(({ subtype }) => subtype === 'checking')) {
      opened('(KA) Opened Whoops Screen');
      return 'noChecking';
    }
    await sleep(1200);
    setStep(3);
    const pending = await checkForPendingLink();
    if (pending) return pending;
    await sleep(1000);
    setStep(4);
    await sleep(1500);
    setStep(5);

    const response = needsIncome(flow) && !returns ? await fetch(userIncomeBillsQuery) : { data: null };
    if (!response || response.isError) return 'failed';
    const hasIncome = !!response.data?.getUsersIncomeBills?.income?.length;
    later(() => {
      // Another screen on top of this one may have reset the flow.
      stores.global.setFlow(flow);
      if (returns) nav.pop();
      else openNextAfterBank(flow, hasIncome);
      // In some flows `LinkBankAccount` stays open under the next screen.
      onClose();
    });
    return undefined;
  }

  async function run() {
    setObstacle(undefined);
    if (user?.userLoanStatus === LoanStatus.BLOCKED) {
      onClose();
      return nav.push('Loose', { screen: 'Feedbacks', params: { screen: 'Sorry' } });
    }
    setObstacle(await connect());
  }

  const isUserLoaded = !isLoading || typeof user?.userLoanStatus === 'number';
  useEffect(() => {
    if (isUserLoaded) run();
  }, [isUserLoaded]);

  return { step, obstacle, tryAgain: run };
}
