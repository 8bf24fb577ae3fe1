import { startTransition, useEffect, useState } from 'react';
import { renewUser } from '../../domains/user/renewUser';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useLater } from '../../hooks/useLater';
import { getBudgetProjections } from '../../operations/budget';
import { opened } from '../../telemetry/events';
import { pfmOnboardingSteps } from './pfmOnboardingSteps';

const NEXT_MS = 100;
/** Until here there is something to see without any figures. */
const LAST_WITHOUT_FIGURES = 1;

/** The steps of the set-up, one after the other, each for its time; what the person has to do stops them. */
export function useSetUp() {
  const { data, hasFailed, reload } = useGraphQL(getBudgetProjections);
  const projections = data?.getPfmBudgetProjections ?? undefined;
  const [place, setPlace] = useState(0);
  /** The last step whose time is over. */
  const [over, setOver] = useState(-1);
  const [isChanging, setIsChanging] = useState(false);
  const [isWithoutIncome, setIsWithoutIncome] = useState(false);
  const { later, cancel } = useLater();
  const step = pfmOnboardingSteps[place]!;
  /** A new step is drawn in small pieces, so that no animation halts meanwhile. */
  const goOn = () =>
    startTransition(() => {
      setPlace(place + 1);
      setIsChanging(false);
    });
  const isMissing = !projections && (hasFailed || !!data);
  const isStopped = isWithoutIncome || isMissing;

  useEffect(() => {
    const { openedEvent, amount } = step;
    if (!openedEvent) return;
    if (amount) opened(openedEvent, { amount: projections?.[amount] }, { iterable: true });
    else opened(openedEvent);
  }, [place]);

  useEffect(() => {
    if (isStopped) cancel();
    else if (step.durationInMs) later(() => setOver(place), step.durationInMs);
  }, [place, isStopped]);

  useEffect(() => {
    if (isStopped) return;
    if (over === place && (projections || place < LAST_WITHOUT_FIGURES)) goOn();
  }, [over, place, projections, isStopped]);

  // Who has read the projections counts as set up.
  useEffect(() => {
    if (projections) renewUser();
  }, [projections]);

  const code = projections?.userAction_flag ? projections.userAction_code : undefined;
  useEffect(() => {
    if (code === 'inflow_less_than_threshold' && step.amount) setIsWithoutIncome(true);
  }, [code, step]);

  function next() {
    setIsChanging(true);
    later(goOn, NEXT_MS);
  }

  return {
    step,
    isChanging,
    next,
    projections,
    isWithoutIncome,
    /** Instead of figures that didn't come. */
    retry: isMissing ? reload : undefined,
    /** The bank has too little to tell. */
    lack: code === 'no_transactions' || code === 'low_outflow' ? code : undefined,
  };
}
