import { startTransition, useEffect, useState } from 'react';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { getBudgetProjections } from '../../operations/budget';
import { opened } from '../../telemetry/events';
import { pfmOnboardingSteps } from './pfmOnboardingSteps';

const NEXT_MS = 100;
/** The index of the last step that can start before the projections have loaded. */
const LAST_WITHOUT_PROJECTIONS = 1;

/** Runs the steps of the set-up, each for its duration. They stop if the projections fail to load or lack income. */
export function useSetUp() {
  const { data, hasFailed, reload } = useGraphQL(getBudgetProjections);
  const projections = data?.getPfmBudgetProjections ?? undefined;
  const [stepIndex, setStepIndex] = useState(0);
  /** The index of the last step whose time is over. */
  const [finishedIndex, setFinishedIndex] = useState(-1);
  const [isChanging, setIsChanging] = useState(false);
  const [isWithoutIncome, setIsWithoutIncome] = useState(false);
  const { later, cancel } = useLater();
  const step = pfmOnboardingSteps[stepIndex]!;
  /** As a transition, rendering the next step doesn't interrupt running animations. */
  const startNextStep = () =>
    startTransition(() => {
      setStepIndex(stepIndex + 1);
      setIsChanging(false);
    });
  const isMissing = !projections && (hasFailed || !!data);
  const isStopped = isWithoutIncome || isMissing;

  useEffect(() => {
    const { openedEvent, amount } = step;
    if (!openedEvent) return;
    if (amount) opened(openedEvent, { amount: projections?.[amount] }, { iterable: true });
    else opened(openedEvent);
  }, [stepIndex]);

  useEffect(() => {
    if (isStopped) cancel();
    else if (step.durationInMs) later(() => setFinishedIndex(stepIndex), step.durationInMs);
  }, [stepIndex, isStopped]);

  useEffect(() => {
    if (isStopped) return;
    if (finishedIndex === stepIndex && (projections || stepIndex < LAST_WITHOUT_PROJECTIONS)) startNextStep();
  }, [finishedIndex, stepIndex, projections, isStopped]);

  // Reading the projections completes the set-up on the backend, so the user's record has changed.
  useEffect(() => {
    if (projections) renewUser();
  }, [projections]);

  const code = projections?.userAction_flag ? projections.userAction_code : undefined;
  useEffect(() => {
    if (code === 'inflow_less_than_threshold' && step.amount) setIsWithoutIncome(true);
  }, [code, step]);

  function next() {
    setIsChanging(true);
    later(startNextStep, NEXT_MS);
  }

  return {
    step,
    isChanging,
    next,
    projections,
    isWithoutIncome,
    /** Only defined if the projections couldn't be loaded. */
    retry: isMissing ? reload : undefined,
    /** Why the budget would be inaccurate. */
    missingData: code === 'no_transactions' || code === 'low_outflow' ? code : undefined,
  };
}
