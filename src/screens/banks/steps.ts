import type { AnimationName } from '../../components/animation/animationFiles';

/** One step of a progress display. The steps don't correspond to single requests. */
export interface ProgressStep {
  stepId: string;
  stepNumber: number;
  title: string;
  lottieName: AnimationName;
}

const numbered = (
  steps: [stepId: string, title: string][],
  lottieName: 'connectingBankStep' | 'linkCardStep',
) =>
  steps.map(([stepId, title], index): ProgressStep => {
    const stepNumber = index + 1;
    return { stepId, stepNumber, title, lottieName: `${lottieName}${stepNumber}` as AnimationName };
  });

export const bankAccountSteps = numbered(
  [
    ['linkingBankAccount', 'Accessing your account'],
    ['accessingAccount', 'Fetching account details'],
    ['fetchingAccountDetails', 'Verifying account details'],
    ['gettingRecentTransactions', 'Getting recent transactions'],
    ['gettingHistoricalTransactions', 'Getting historical transactions'],
  ],
  'connectingBankStep',
);

export const debitCardLinkingSteps = numbered(
  [
    ['matchingCardToBank', 'Matching card to bank'],
    ['checkingForNonPrepaidCard', 'Checking for non-prepaid card'],
    ['checkingForNonCommCard', 'Checking for non-commercial card'],
    ['checkingForIPSpam', 'Checking for IP spam'],
    ['initialisingCardVerification', 'Initialising card verification'],
  ],
  'linkCardStep',
);

export const unlinkBankAccountSteps = [
  { id: 'checkPendingDues', title: 'Checking for pending dues' },
  { id: 'unlinkBankAccount', title: 'Unlinking bank account' },
  { id: 'ReEvalQualification', title: 'Revising your qualification' },
] as const;
