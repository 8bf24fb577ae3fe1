import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  getUserLinkedCards,
  removeAccountsQuery,
  removeUserLinkedCardQuery,
  userAccountsQuery,
} from '../../operations/shared';
import { problemIn } from '../../services/problemIn';

/** Lets accounts and cards go, and tells why one is still linked. After a lost answer it may be gone all the same. */
export function useRemoval() {
  const fetch = useGraphQLFetch();

  async function removeAccount(id: string | null, primAccChange?: boolean) {
    const variables = { accountIds: [id], budgetRecalculationRequired: true, primAccChange };
    const answer = await fetch(removeAccountsQuery, { variables });
    if (dataOf(answer)?.removeAccount?.deleted) return undefined;
    const left = await fetch(userAccountsQuery);
    const accounts = dataOf(left)?.getAccounts;
    const isGone = accounts && !accounts.some(({ sourceAccountId }) => sourceAccountId === id);
    return isGone ? undefined : (problemIn(answer) ?? 'This account could not be removed.');
  }

  async function removeCard(id?: string) {
    const input = { paymentMethodId: id };
    const answer = await fetch(removeUserLinkedCardQuery, { variables: { input } });
    if (dataOf(answer)?.removeUserLinkedCard?.success) return undefined;
    const left = await fetch(getUserLinkedCards);
    const cards = dataOf(left)?.getUserLinkedCards;
    const isGone = cards && !cards.some(({ paymentMethodId }) => paymentMethodId === id);
    return isGone ? undefined : (problemIn(answer) ?? 'This card could not be removed.');
  }

  return { removeAccount, removeCard };
}
