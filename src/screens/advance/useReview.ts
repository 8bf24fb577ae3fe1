import { useEffect, useRef, useState } from 'react';
import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { NO_RESPONSE } from '../../constants/messages';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useLater } from '../../hooks/useLater';
import { useNavigationPanel } from '../../hooks/useNavigationPanel';
import {
  updateBillsTransactions,
  updateIncomeTransactions,
  userIncomeBillsQuery,
} from '../../operations/advance';
import type { DetectedTransaction } from '../../operations/advanceResponses';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { clicked, opened } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { openScreenAfter } from './afterReview';
import { LAST_STEP, reviewStatementSteps } from './reviewStatementSteps';

const NOTHING: readonly DetectedTransaction[] = [];

export function useReview(firstPage: number) {
  const { nav } = useServices();
  const fetch = useGraphQLFetch();
  const { later } = useLater();
  useUserData();
  const { data, isLoading, hasFailed, reload } = useGraphQL(userIncomeBillsQuery);
  const { activePage, setPage } = useNavigationPanel(firstPage);
  const [selection, setSelection] = useState<ReadonlySet<string>>(new Set());
  const [searchText, setSearchText] = useState('');
  const [isSaving, setIsSaving] = useState(false);
  /** Counts the changes of the page. A response is ignored if the user has left the page that sent the request. */
  const pageChanges = useRef(0);
  const step = reviewStatementSteps[activePage]!;
  const transactions = data?.getUsersIncomeBills?.[step.list] ?? NOTHING;
  // All pages share one selection. Each page saves only its own transactions.
  const selected = transactions.filter(({ _id }) => selection.has(_id));

  useEffect(() => opened(step.events.opened), [step]);
  useEffect(() => {
    if (!searchText) return;
    const action = step.events.searched;
    PushEvent({ category: 'searched', action, label: action });
  }, [searchText, selection, step, data]);

  function openPage(page: number) {
    pageChanges.current += 1;
    setIsSaving(false);
    setSearchText('');
    setPage(page);
  }

  function goBack() {
    if (activePage > firstPage) return openPage(activePage - 1);
    pageChanges.current += 1;
    nav.pop();
  }

  function toggle(id: string, isTicked: boolean) {
    // The request that is running wouldn't include the change.
    if (isSaving) return;
    clicked('(KA) Clicked Checkbox', { screenName: 'ReviewStatement' });
    setSelection((before) => {
      const after = new Set(before);
      if (isTicked) after.add(id);
      else after.delete(id);
      return after;
    });
  }

  /** Resolves with an error message, or with `undefined` if the selection is saved. */
  async function save(): Promise<string | undefined> {
    if (step.list === 'income') {
      const variables = { input: { incomeTransactions: selected } };
      const response = checkSuccess(await fetch(updateIncomeTransactions, { variables }));
      const isSaved = dataOf(response)?.userIncomeReview?.success;
      return isSaved ? undefined : (problemIn(response) ?? NO_RESPONSE);
    }
    const input = { billsTransactions: selected, expenseType: step.expenseType };
    const response = checkSuccess(await fetch(updateBillsTransactions, { variables: { input } }));
    const isSaved = dataOf(response)?.userBillsReview?.success;
    return isSaved ? undefined : (problemIn(response) ?? NO_RESPONSE);
  }

  async function saveAndContinue() {
    clicked(step.events.continue);
    const isSkipped = !selected.length && (activePage >= 2 || !transactions.length);
    if (isSkipped && activePage < LAST_STEP) return openPage(activePage + 1);
    if (!isSkipped) {
      setIsSaving(true);
      const pageChange = pageChanges.current;
      const problem = await save();
      if (pageChange !== pageChanges.current) return;
      setIsSaving(false);
      // The selection stays, so that the user can try again.
      if (problem) return showToast({ type: 'error', message: problem });
      setSelection(new Set());
    }
    later(() => {
      if (!openScreenAfter(activePage)) openPage(activePage + 1);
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
    saveAndContinue,
    goBack,
    canContinue: !transactions.length || selected.length > 0 || activePage >= 2,
  };
}
