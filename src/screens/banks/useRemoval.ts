import { checkSuccess } from '../../api/checkSuccess';
import { dataOf } from '../../api/dataOf';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import {
  getUserLinkedCards,
  removeAccountsQuery,
  removeUserLinkedCardQuery,
  userAccountsQuery,
} from '../../operations/banks';
import { problemIn } from '../../services/problemIn';

const NOT_REMOVED = 'This card could not be removed.';

/**
 * Removes accounts and cards. Both functions resolve with an error message, or with `undefined` on success. After an
 * error they check the list, because the removal may have worked although its response was lost.
 */
export function useRemoval() {
  const fetch = useGraphQLFetch();

  async function removeAccount(id: string | null, primAccChange?: boolean) {
    const variables = { accountIds: [id], budgetRecalculationRequired: true, primAccChange };
    const response = await fetch(removeAccountsQuery, { variables });
    if (dataOf(response)?.removeAccount?.deleted) return undefined;
    const reloaded = await fetch(userAccountsQuery);
    const accounts = dataOf(reloaded)?.getAccounts;
    const isRemoved = accounts && !accounts.some(({ sourceAccountId }) => sourceAccountId === id);
    return isRemoved ? undefined : (problemIn(response) ?? 'This account could not be removed.');
  }

  async function removeCard(id?: string) {
    const input = { paymentMethodId: id };
    const response = checkSuccess(
      await fetch(removeUserLinkedCardQuery, { variables: { input } }),
      NOT_REMOVED,
    );
    if (dataOf(response)?.removeUserLinkedCard?.success) return undefined;
    const reloaded = await fetch(getUserLinkedCards);
    const cards = dataOf(reloaded)?.getUserLinkedCards;
    const isRemoved = cards && !cards.some(({ paymentMethodId }) => paymentMethodId === id);
    return isRemoved ? undefined : (problemIn(response) ?? NOT_REMOVED);
  }

  return { removeAccount, removeCard };
}
