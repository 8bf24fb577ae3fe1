import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { LoanStatus } from '../../constants/enums';
import type { AccountInput } from '../../domains/banks/openPlaid';
import { renewUser } from '../../domains/user/renewUser';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { addAccountMutation } from '../../operations/banks';
import { checkInstitutionLinkStatusQuery, userIncomeBillsQuery } from '../../operations/wallet';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked, opened, report } from '../../telemetry/events';
import { sleep } from '../../utils/records';
import { leadOn, needsIncome } from './afterLinking';

/** Why a bank isn't linked, or not yet. "failed" is what another try may mend. */
export type Obstacle =
  | 'underReview'
  | 'alreadyLinked'
  | 'linkedByOther'
  | 'mismatch'
  | 'unsupported'
  | 'noChecking'
  | 'takingLonger'
  | 'failed';

/** Longer than any gateway waits: its own answer says that the backend goes on. */
const LINK_MS = 90_000;
const GATEWAY_TIMEOUT = 504;

/** What the backend's refusals say, in the order in which they are looked for. */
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

/** Hands a chosen account to the backend, waits until it has been read, and leads on to where the flow wants. */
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
    // The backend is at it already, unless the stored record is from before it was done.
    if (isUnderway() && (await renewUser()) && isUnderway()) return undefined;
    const answer = await fetch(addAccountMutation, { variables: { input }, limitMs: LINK_MS });
    if (!answer) return 'failed';
    if (dataOf(answer)?.addAccount?.success) {
      setStep(2);
      return undefined;
    }
    const { code = '', statusCode } = answer.isError ? answer.error : {};
    const refusal = refusals.find(([text]) => code.includes(text));
    if (refusal) {
      opened(refusal[2]);
      // The stored record may not know of a bank whose linking was answered too late.
      if (refusal[1] === 'alreadyLinked') renewUser();
      return refusal[1];
    }
    if (code.includes(UNSUPPORTED)) {
      report('opened', '(KA) Opened Error Unsupported bank screen ');
      return 'unsupported';
    }
    if (statusCode === GATEWAY_TIMEOUT) return undefined;
    clicked('(KA) Opened This is Taking Longer Screen');
    return 'takingLonger';
  }

  /** A bank that isn't read yet is asked for a second time. */
  async function checkForPendingLink(mayRepeat = true): Promise<Obstacle | undefined> {
    const answer = await fetch(checkInstitutionLinkStatusQuery);
    if (!answer) return 'failed';
    if (answer.isError) {
      if (answer.error.isUnanswered) return 'failed';
      if (answer.error.statusCode !== GATEWAY_TIMEOUT) return undefined;
      opened('(KA) Opened This is Taking Longer bottomSheet', {
        error: 'checkInstitutionLinkStatus thrown 504',
      });
      return 'takingLonger';
    }
    if (!answer.data?.checkForInstitutionLinkStatus?.pendingLink) return undefined;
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

    const answer = needsIncome(flow) && !returns ? await fetch(userIncomeBillsQuery) : { data: null };
    if (!answer || answer.isError) return 'failed';
    const hasIncome = !!answer.data?.getUsersIncomeBills?.income?.length;
    later(() => {
      // A page that lay over this one may have ended it.
      stores.global.setFlow(flow);
      if (returns) nav.pop();
      else leadOn(flow, hasIncome);
      // Some flows leave the page beneath the next one.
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

  const isKnown = !isLoading || typeof user?.userLoanStatus === 'number';
  useEffect(() => {
    if (isKnown) run();
  }, [isKnown]);

  return { step, obstacle, tryAgain: run };
}
