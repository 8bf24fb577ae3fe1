import { useEffect, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { ProcessFlow } from '../../constants/enums';
import { renewUser } from '../../domains/user/renewUser';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { reEvalUserQualificationQuery } from '../../operations/advance';
import { goHome } from '../../services/goHome';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { isQualifiedSubscriber } from '../../stores/subscription';
import { useRemoval } from './useRemoval';

export interface UnlinkAccountParams {
  sourceAccountId: string | null;
  noOfOtherCheckingAccounts: number;
  /** With 3 it continues after the removal of the account. */
  currentStep: number;
}

/** Why the current step can't continue, and a button that helps. */
export interface Obstacle {
  text: string;
  label: string;
  onPress: () => unknown;
}

const [DUES, REMOVAL, QUALIFICATION, DONE] = [1, 2, 3, 4];
const DUES_MS = 1000;

/** Unlinks a primary account: checks for dues, removes the account, and renews the decision about the cash advance. */
export function useUnlinking(params: Partial<UnlinkAccountParams>) {
  const { noOfOtherCheckingAccounts = 0 } = params;
  const sourceAccountId = params.sourceAccountId ?? '';
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { removeAccount } = useRemoval();
  const { later, cancel } = useLater();
  const { pendingDues, isUserDuesLoading, hasFailed, reload } = usePendingDues();
  const [step, setStep] = useState(params.currentStep ?? DUES);
  const [obstacle, setObstacle] = useState<Obstacle>();

  function clearDues() {
    stores.global.setSourceAccountIdToUnlink(sourceAccountId);
    nav.push('PostAuth', { screen: 'DuesDetail' });
  }

  async function remove() {
    setObstacle(undefined);
    const problem = await removeAccount(sourceAccountId, true);
    if (problem) return setObstacle({ text: problem, label: 'Try again', onPress: remove });
    await renewUser();
    if (noOfOtherCheckingAccounts > 0) return setStep(QUALIFICATION);
    const flow = ProcessFlow.UNLINK_BANK_ACCOUNT;
    later(() => nav.replace('PostAuth', { screen: 'LinkBankAccount', params: { flow } }));
  }

  async function renewDecision() {
    setObstacle(undefined);
    const response = await fetch(reEvalUserQualificationQuery);
    const problem = problemIn(response);
    if (problem) return setObstacle({ text: problem, label: 'Try again', onPress: renewDecision });
    await renewUser();
    if (!isQualifiedSubscriber(dataOf(response)?.reEvalUserQualification)) {
      const text =
        'Your account is unlinked. With the accounts that are left you don’t qualify for the cash advance.';
      return setObstacle({ text, label: 'Go to home', onPress: goHome });
    }
    stores.global.setSourceAccountIdToUnlink('');
    setStep(DONE);
    const params = { screen: 'UnlinkAccountSuccess' } as const;
    later(() => nav.replace('Loose', { screen: 'Feedbacks', params }));
  }

  useEffect(() => {
    if (step !== DUES || isUserDuesLoading) return;
    if (hasFailed || pendingDues === undefined) {
      return setObstacle({ text: 'We couldn’t check your dues.', label: 'Try again', onPress: reload });
    }
    setObstacle(undefined);
    // Dues are paid on another screen, which then opens a new `UnlinkAccount`. `later` waits until this screen is in
    // front, so that it doesn't remove the account in the background.
    later(() => {
      if (pendingDues <= 0) return setStep(REMOVAL);
      const text = 'You need to clear your existing dues to unlink the bank account';
      setObstacle({ text, label: 'Clear Dues', onPress: clearDues });
    }, DUES_MS);
    return cancel;
  }, [step, pendingDues, isUserDuesLoading, hasFailed]);

  // If the user leaves this screen and pays the dues later, the unlinking must not continue.
  useEffect(() => () => stores.global.setSourceAccountIdToUnlink(''), []);

  useEffect(() => {
    if (step === REMOVAL) remove();
    if (step === QUALIFICATION) renewDecision();
  }, [step]);

  return { step, obstacle };
}
