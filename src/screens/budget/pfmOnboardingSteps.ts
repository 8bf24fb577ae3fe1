import type { AnimationName } from '../../components/animation/animationFiles';

export interface PfmOnboardingStep {
  id: string;
  title: string;
  /** 1: income, 2: expenses, 3: the budget, 4 and 5: the end. */
  step: 1 | 2 | 3 | 4 | 5;
  /** After this time the next step starts. Without it the user has to press the button. */
  durationInMs?: number;
  /** `ratio` is the height divided by the width. */
  bgImage?: readonly [name: string, ratio: number];
  lottie?: AnimationName;
  lottieScale?: number;
  lottieMarginTop?: number;
  loop?: boolean;
  showNext?: boolean;
  info?: string;
  /** Shown on top of the animation. */
  amount?: 'projectedBudgetInflow' | 'projectedBudgetOutflow';
  transactions?: 'inflow_transactions' | 'outflow_transactions';
  openedEvent?: `(KA) ${string}`;
  nextEvent?: `(KA) ${string}`;
}

const reading = {
  durationInMs: 5666.666666666667,
  bgImage: ['pfm-bg1', 696 / 512],
  loop: true,
} as const;
const reviewing = { durationInMs: 10_000, bgImage: ['pfm-bg2', 620 / 512] } as const;
const calculated = {
  bgImage: ['pfm-bg3', 625 / 512],
  lottie: 'pfm-ob4.json',
  showNext: true,
} as const;

export const pfmOnboardingSteps: readonly PfmOnboardingStep[] = [
  {
    ...reading,
    id: 'fetching-transactions',
    title: 'Fetching transactions',
    step: 1,
    lottie: 'pfm-ob1.json',
    openedEvent: '(KA) Opened Fetching Transactions for Budget',
  },
  {
    ...reviewing,
    id: 'reviewing-details',
    title: 'Reviewing details',
    step: 1,
    transactions: 'inflow_transactions',
    openedEvent: '(KA) Opened Reviewing Details for Budget',
  },
  {
    ...calculated,
    id: 'calculating-inflow',
    title: 'Calculating inflow',
    step: 1,
    info: 'This is how much we expect to flow into your account every month',
    amount: 'projectedBudgetInflow',
    openedEvent: '(KA) Opened Calculating Inflow for Budget',
    nextEvent: '(KA) Clicked Next on Calculating Inflow for Budget',
  },
  {
    ...reading,
    id: 'fetching-expenses',
    title: 'Fetching expenses',
    step: 2,
    lottie: 'pfm-ob2.json',
    openedEvent: '(KA) Opened Fetching Expenses for Budget',
  },
  {
    ...reviewing,
    id: 'reviewing-expenses',
    title: 'Reviewing expenses',
    step: 2,
    transactions: 'outflow_transactions',
    openedEvent: '(KA) Opened Reviewing Expenses for Budget',
  },
  {
    ...calculated,
    id: 'calculating-outflow',
    title: 'Calculating outflow',
    step: 2,
    durationInMs: 6666.666666666667,
    info: 'This is how much we expect to flow out of your account every month',
    amount: 'projectedBudgetOutflow',
    openedEvent: '(KA) Opened Calculating Outflow for Budget',
    nextEvent: '(KA) Clicked Next on Calculating Outflow for Budget',
  },
  {
    id: 'preparing-budget',
    title: 'Preparing budget',
    step: 3,
    durationInMs: 3000,
    bgImage: ['pfm-bg4', 620 / 512],
    lottie: 'pfm-ob3.json',
    loop: true,
    openedEvent: '(KA) Opened Preparing Budget',
  },
  { id: 'dummy-separator', title: 'Congratulations!', step: 4, durationInMs: 500 },
  {
    id: 'pfm-congratulations',
    title: 'Congratulations!',
    step: 5,
    lottie: 'budget_congrats.json',
    lottieScale: 2,
    lottieMarginTop: -140,
    showNext: true,
    openedEvent: '(KA) Opened Congratulations Budget Set Up Screen',
    nextEvent: '(KA) Clicked View Budget on Congratulations Budget Set Up Screen',
  },
];
