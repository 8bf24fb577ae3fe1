import { useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useResult } from '../../components/toast/useResult';
import type { PaymentMethod } from '../../constants/enums';
import { BALANCE_NOT_LOADED } from '../../constants/messages';
import { debtAfterSpending, ownMoneyCents } from '../../domains/advance/advanceDebt';
import { usePrimaryBankAccount } from '../../domains/banks/usePrimaryBankAccount';
import { createWithdrawalRequest } from '../../domains/wallet/createWithdrawalRequest';
import { loadFunds } from '../../domains/wallet/loadFunds';
import { useMoneyMovement } from '../../domains/wallet/useMoneyMovement';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useRefetchFirst } from '../../hooks/useRefetchFirst';
import type { FundsSummary } from '../../operations/walletResponses';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { formatAmount, toCents } from '../../utils/money';
import { amountProblem } from './amountProblem';
import { destinationsOf } from './destinations';
import { useFunds } from './useFunds';
import { isLimit, showLimit } from './withdrawalLimit';

export interface WithdrawAmountParams {
  destinationAccountId: string;
  withdrawalLimit: number;
  instantTransfer: boolean;
  paymentMethod: PaymentMethod;
}

const AGREED_MS = 1000;
const BALANCE_CHANGED = 'Your balance has changed, so nothing was withdrawn. Please try again.';
/** The code of the refusal for which the advance has to be explained, with the amount that is needed now. */
const UNEXPLAINED = 'unexplained';

interface Refusal {
  message: string;
  /** The user can press the button again without changing the amount. */
  canRetry?: boolean;
}

/** What can be withdrawn to this destination, in dollars: the limit, the user's own money and the advance. */
function available(
  funds: FundsSummary,
  { destinationAccountId, instantTransfer, withdrawalLimit }: Partial<WithdrawAmountParams>,
) {
  // The balance may have changed since the destination was chosen.
  const destination = destinationsOf(funds, instantTransfer === true).find(
    ({ id }) => id === destinationAccountId,
  );
  return {
    limit: (destination ?? { limit: withdrawalLimit }).limit ?? 0,
    wallet: ownMoneyCents(funds) / 100,
    brella: funds.brellaBalance ?? 0,
  };
}

const takesAdvance = (amount: string, { wallet, brella }: ReturnType<typeof available>): boolean =>
  toCents(amount) > toCents(wallet) && brella > 0;

/**
 * A withdrawal step by step: the user enters an amount, agrees to the terms of the advance if the amount includes one,
 * chooses a purpose and passes the lock. Then the request is sent.
 */
export function useWithdrawal(params: Partial<WithdrawAmountParams>, askForPurpose: () => void) {
  const { nav, t } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  const showResult = useResult();
  const { move, isMoving, notice } = useMoneyMovement();
  const { refetchFirst, isRefetching } = useRefetchFirst();
  const { funds = {}, isFresh, reload, ...balance } = useFunds();
  const account = usePrimaryBankAccount();
  const [amount, setAmount] = useState('');
  const [refusal, setRefusal] = useState<Refusal>();
  const [isExplaining, setIsExplaining] = useState(false);
  /** What the user has agreed to owe after this withdrawal, in cents. */
  const agreedDebt = useRef(-1);

  const { destinationAccountId, instantTransfer, paymentMethod } = params;
  const current = available(funds, params);
  const hasAccount = !!account.primaryBankAccountDetails?._id;
  const hasFailed = balance.hasFailed || (account.hasFailed && !hasAccount);
  const isReady = isFresh && !account.loading && !hasFailed;
  const problem =
    amount && isReady && !isMoving ? amountProblem(amount, { ...current, hasAccount }) : undefined;

  const isUnexplained = (latest = current) =>
    takesAdvance(amount, latest) && toCents(debtAfterSpending(amount)) > agreedDebt.current;

  function type(text: string) {
    setRefusal(undefined);
    setAmount(text);
  }

  async function continueWithAmount() {
    const action = '(KA) Continue on Payment Withdraw screen called';
    PushEvent({ category: 'debug', action, label: action });
    Keyboard.dismiss();
    setRefusal(undefined);
    agreedDebt.current = -1;
    if ((await refetchFirst(loadFunds)) === 'left') return;
    const latest = available(stores.user.fundsSummary ?? {}, params);
    // If the latest balance doesn't allow this amount, the form shows why.
    if (amountProblem(amount, { ...latest, hasAccount })) return;
    if (isUnexplained(latest)) explain();
    else askForPurpose();
  }

  function explain() {
    PushEvent({
      category: 'opened',
      action: '(KA) opened accessing brella screen v2',
      label: '(KA) opened accessing brella screen on Payment Withdraw',
    });
    setIsExplaining(true);
  }

  function agree() {
    clicked('(KA) Clicked agree & continue on accessing brella screen v2');
    agreedDebt.current = toCents(debtAfterSpending(amount));
    later(askForPurpose, AGREED_MS);
  }

  /** Returns the reason why the latest balance no longer allows this withdrawal, or `undefined`. */
  async function checkBalance() {
    const refuse = (message: string, code?: string) => ({ kind: 'refused', message, code }) as const;
    if (!(await loadFunds())) return { ...refuse(BALANCE_NOT_LOADED), isOffline: true } as const;
    const latest = available(stores.user.fundsSummary ?? {}, params);
    const key = amountProblem(amount, { ...latest, hasAccount });
    if (key) return refuse(t.do(key));
    return isUnexplained(latest) ? refuse(BALANCE_CHANGED, UNEXPLAINED) : undefined;
  }

  async function withdraw(purposeCategory: string, note: string) {
    // If the balance has changed in the meantime, the form shows what is wrong with the amount.
    if (!isReady || problem) return setIsExplaining(false);
    if (isUnexplained()) return explain();
    clicked('(KA) Clicked Continue on Enter Amount Screen', { withDrawalAmount: amount });
    const request = {
      purposeCategory,
      note,
      amount: amount.replace(/\.$/, ''),
      destinationAccountId,
      instantTransfer,
      paymentMethod,
    };
    const outcome = await move({
      lock: 'withdrawal',
      send: async (willMoveNow) => {
        setIsExplaining(false);
        setAmount(formatAmount(amount));
        // The user may have spent money on another phone since they pressed "Continue". The same withdrawal would then
        // become an advance that they haven't agreed to.
        const refused = await checkBalance();
        if (refused) return refused;
        willMoveNow();
        return createWithdrawalRequest(fetch, request);
      },
    });
    // A notice about an earlier money movement is shown on the form.
    if (outcome.kind === 'notSent' && notice) setIsExplaining(false);
    if (outcome.kind === 'done') {
      const title = 'Funds withdrawn';
      const result = { amount: formatAmount(amount), title, subTitle: 'Withdrawal has been initiated' };
      const success = { screen: 'SuccessScreen', params: { ...result, showFeedback: true } } as const;
      showResult(() => nav.replace('PostAuth', success), { type: 'success', message: title });
    }
    if (outcome.kind !== 'refused') return;
    const { code, message, isOffline } = outcome;
    function show() {
      if (code === UNEXPLAINED) explain();
      else if (isLimit(code)) showLimit(code);
      else setRefusal({ message, canRetry: isOffline });
    }
    showResult(show, { type: 'error', message });
  }

  return {
    amount,
    type,
    limit: current.limit,
    isReady,
    hasFailed,
    reload: () => Promise.all([reload(), account.reload()]),
    error: refusal?.message ?? (problem && t.do(problem)),
    canContinue: !!amount && isReady && !problem && (!refusal || refusal.canRetry === true),
    notice,
    /** Money is moving, or the balance is being requested before the next step. */
    isBusy: isMoving || isRefetching,
    isExplaining,
    continueWithAmount,
    agree,
    withdraw,
  };
}
