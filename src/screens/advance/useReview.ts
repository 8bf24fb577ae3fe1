import { useEffect, useRef, useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { NO_RESPONSE } from '../../constants/messages';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useNavigationPanel } from '../../hooks/useNavigationPanel';
import type { DetectedTransaction } from '../../operations/moneyAnswers';
import {
  updateBillsTransactions,
  updateIncomeTransactions,
  userIncomeBillsQuery,
} from '../../operations/wallet';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { leadOnAfter } from './afterReview';
import { LAST_STEP, reviewStatementSteps } from './reviewStatementSteps';

const NOTHING: readonly DetectedTransaction[] = [];

/** Which page of the review is open, what is ticked on it, and where its buttons lead. */
export function useReview(first: number) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  useUserData();
  const { data, isLoading, hasFailed, reload } = useGraphQL(userIncomeBillsQuery);
  const { activePage, setPage } = useNavigationPanel(first);
  const [selection, setSelection] = useState<ReadonlySet<string>>(new Set());
  const [searchText, setSearchText] = useState('');
  const [isSaving, setIsSaving] = useState(false);
  /** Counts the turns: what a page sent changes nothing once the person has left that page. */
  const turns = useRef(0);
  const step = reviewStatementSteps[activePage]!;
  const transactions = data?.getUsersIncomeBills?.[step.list] ?? NOTHING;
  // One selection serves all pages, and each sends its own rows.
  const ticked = transactions.filter(({ _id }) => selection.has(_id));

  useEffect(() => opened(step.events.opened), [step]);
  useEffect(() => {
    if (!searchText) return;
    const action = step.events.searched;
    PushEvent({ category: 'searched', action, label: action });
  }, [searchText, selection, step, data]);

  function turnTo(page: number) {
    turns.current += 1;
    setIsSaving(false);
    setSearchText('');
    setPage(page);
  }

  function goBack() {
    if (activePage > first) return turnTo(activePage - 1);
    turns.current += 1;
    nav.pop();
  }

  function toggle(id: string, isTicked: boolean) {
    // It would be too late for what is on its way.
    if (isSaving) return;
    clicked('(KA) Clicked Checkbox', { screenName: 'ReviewStatement' });
    setSelection((before) => {
      const after = new Set(before);
      if (isTicked) after.add(id);
      else after.delete(id);
      return after;
    });
  }

  /** The message to show when the ticked rows couldn't be saved. */
  async function save(): Promise<string | undefined> {
    if (step.list === 'income') {
      const answer = await fetch(updateIncomeTransactions, {
        variables: { input: { incomeTransactions: ticked } },
      });
      const isSaved = dataOf(answer)?.userIncomeReview?.success;
      return isSaved ? undefined : (problemIn(answer) ?? NO_RESPONSE);
    }
    const input = { billsTransactions: ticked, expenseType: step.expenseType };
    const answer = await fetch(updateBillsTransactions, { variables: { input } });
    const isSaved = dataOf(answer)?.userBillsReview?.success;
    return isSaved ? undefined : (problemIn(answer) ?? NO_RESPONSE);
  }

  async function goOn() {
    clicked(step.events.continue);
    const isSkipped = !ticked.length && (activePage >= 2 || !transactions.length);
    if (isSkipped && activePage < LAST_STEP) return turnTo(activePage + 1);
    if (!isSkipped) {
      setIsSaving(true);
      const turn = turns.current;
      const problem = await save();
      if (turn !== turns.current) return;
      setIsSaving(false);
      // What was ticked stays, for another try.
      if (problem) return showToast({ type: 'error', message: problem });
      setSelection(new Set());
    }
    later(() => {
      if (!leadOnAfter(activePage)) turnTo(activePage + 1);
    });
  }

  return {
    step,
    activePage,
    transactions,
    isLoading: isLoading && !data,
    hasFailed: hasFailed && !data,
    reload,
    selection,
    toggle,
    searchText,
    setSearchText,
    isSaving,
    goOn,
    goBack,
    canGoOn: !transactions.length || ticked.length > 0 || activePage >= 2,
  };
}
