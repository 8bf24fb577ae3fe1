/*
 * Holds the state of the simulation screen: the open question, the last simulated score and
 * whether its tip is visible. Choosing an option starts a new question, further changes are merged
 * into it, and `simulate` sends it and keeps the outcome in `useCalculation`.
 */
import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { NO_RESPONSE } from '../../constants/messages';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getSimulatedScore } from '../../operations/credit';
import type { CreditSummary, SimulationTip } from '../../operations/creditResponses';
import { problemIn } from '../../services/problemIn';
import { selected } from '../../telemetry/events';
import { isAmountValid, modifierOf, type OptionRow, optionOf, type Question, tipOf } from './simulation';
import { useCalculation } from './useCalculation';

export function useSimulation(summary: CreditSummary) {
  const fetch = useGraphQLFetch();
  const [question, setQuestion] = useState<Question>();
  /** Choosing another kind of loan hides the tip, but not the score. */
  const [hasTip, setHasTip] = useState(false);
  const { calculate, reset, result, ...shown } = useCalculation<{ score: number; tip?: SimulationTip }>();

  // Does nothing until an option has been chosen. The updater form lets several changes in a row
  // build on each other.
  const change = (changes: Partial<Question>) => setQuestion((before) => before && { ...before, ...changes });

  function choose(row: OptionRow) {
    const option = optionOf(row, summary);
    selected('(KA) Selected Choose from the list', { value: option });
    // Also abandons a running request, so a late answer for the previous option can't appear under
    // the new one.
    reset();
    setQuestion({ option, amount: '', days: 30, isOneAccount: true });
  }
  function chooseSubOption(key: string) {
    const row = question?.option.subOptions?.find((sub) => sub.key === key);
    setHasTip(false);
    change({ subOption: row && optionOf(row, summary) });
  }
  async function simulate() {
    if (!question || !isAmountValid(question.amount)) return;
    // Computed once before the request, so the tip fits the value that was sent even if the
    // question changes meanwhile.
    const modifier = modifierOf(question, summary.balance);
    const input = { reportKey: summary.reportKey, scoreModifiers: Object.fromEntries([modifier]) };
    setHasTip(true);
    await calculate(async () => {
      const response = await fetch(getSimulatedScore, { variables: { input } });
      const { success, score } = dataOf(response)?.simulateCreditScore || {};
      const tip = tipOf(modifier, summary);
      // Checking the type lets a score of 0 count as a result. Decimals are cut off, so 702.9
      // becomes 702.
      if (success && typeof score === 'number') return { result: { score: Math.trunc(score), tip } };
      // A problem found in the response comes first, then the tip's own explanation, then the
      // general message.
      return { problem: problemIn(response) ?? (tip?.cant_simulate || NO_RESPONSE) };
    });
  }
  const { score: simulated, tip } = result ?? {};
  return {
    question,
    simulated,
    tip: hasTip ? tip : undefined,
    ...shown,
    choose,
    chooseSubOption,
    change,
    simulate,
  };
}
