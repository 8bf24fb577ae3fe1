import { useState } from 'react';
import { dataOf } from '../../api/dataOf';
import { showToast } from '../../components/toast/showToast';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { getBudgetProjections, updatePfmBudgetProjections } from '../../operations/budget';
import { problemIn } from '../../services/problemIn';
import { useServices } from '../../services/useServices';
import { isDecimalText } from '../../utils/money';
import { limitsOf, type Side, type Typed, totalOf, withLimits } from './limits';

/** The limits of one half of the budget while somebody changes them. Nothing is kept before `save`. */
export function useLimits(side: Side) {
  const { t } = useServices();
  const { data, hasFailed, reload } = useGraphQL(getBudgetProjections);
  const fetch = useGraphQLFetch();
  const [typed, setTyped] = useState<Typed>({});
  const [open, setOpen] = useState<readonly string[]>([]);
  const [isEditingAll, setIsEditingAll] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const record = data?.getPfmBudgetProjections ?? undefined;
  const limits = record ? limitsOf(record, side, typed) : [];

  /** Whether the backend has the limits now. What was typed stays in any case. */
  async function save(): Promise<boolean> {
    if (!record) return false;
    setIsSaving(true);
    // The whole record goes back. Meanwhile the other half may have changed, on the page that followed this one.
    const latest = await fetch(getBudgetProjections);
    const now = dataOf(latest)?.getPfmBudgetProjections;
    const input = now && withLimits(now, side, typed);
    const answer = input ? await fetch(updatePfmBudgetProjections, { variables: { input } }) : undefined;
    setIsSaving(false);
    const isSaved = !!dataOf(answer)?.updatePfmBudgetProjections?.success;
    if (!isSaved) {
      const message = problemIn(now ? answer : latest) ?? t.do('error.fallback.technical');
      showToast({ type: 'error', message });
    }
    return isSaved;
  }

  return {
    record,
    /** Nothing is here, and nothing will come by itself. */
    hasFailed: !record && (hasFailed || !!data),
    reload,
    limits,
    total: totalOf(limits),
    soFar: record?.[side]?.amount ?? 0,
    isSaving,
    save,
    isEditingAll,
    toggleAll: () => setIsEditingAll(!isEditingAll),
    /** The categories whose own field is open. */
    open,
    toggle: (key: string) =>
      setOpen(open.includes(key) ? open.filter((other) => other !== key) : [...open, key]),
    type(key: string, text: string) {
      if (isDecimalText(text)) setTyped((before) => ({ ...before, [key]: text }));
    },
  };
}

export type Limits = ReturnType<typeof useLimits>;
