import { useCardChange } from '../../domains/banks/cardChanges';
import { bankIcon } from '../../domains/banks/pictures';
import { usePrimaryDebitCard } from '../../domains/banks/usePrimaryDebitCard';
import { useUserData } from '../../domains/user/useUserData';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import type { DebitCard } from '../../operations/bankResponses';
import {
  getAuthorizedAccountsQuery,
  getDepositoryAccountsQuery,
  getUserLinkedCards,
} from '../../operations/banks';
import { isQualifiedSubscriber } from '../../stores/subscription';

export interface LinkedCard extends DebitCard {
  bankLogo?: string;
  /** The card of the primary account. */
  isPrimary: boolean;
}

interface Banks {
  getAuthorizedAccounts?: { _id: string; imageId: string | null }[] | null;
  getDepositoryAccounts?: { _id: string; imageId: string | null }[] | null;
}

/** The debit cards with the logos of their banks. */
export function useLinkedCards() {
  const { data: user } = useUserData();
  const isSubscribed = isQualifiedSubscriber(user);
  const primary = usePrimaryDebitCard();
  const cards = useGraphQLInFront(getUserLinkedCards);
  const accounts = useGraphQLInFront<Banks, { source: string }>(
    isSubscribed ? getAuthorizedAccountsQuery : getDepositoryAccountsQuery,
    isSubscribed ? { variables: { source: '' } } : {},
  );

  useCardChange(cards.reload);

  const loads = [primary, cards, accounts];
  const banks = accounts.data?.getAuthorizedAccounts ?? accounts.data?.getDepositoryAccounts ?? [];
  // As long as the primary card is unknown, it would be shown like the others, with a button to remove it.
  const isPrimaryKnown = primary.primaryBankAccountDetails || !(primary.loading || primary.hasFailed);
  const isLoaded = cards.data && accounts.data && isPrimaryKnown;
  const list = (banks.length && cards.data?.getUserLinkedCards) || [];
  return {
    isSubscribed,
    /** `undefined` until everything has loaded. */
    list: isLoaded
      ? list.map((card): LinkedCard => {
          const bank = banks.find(({ _id }) => _id === card.linkedAccountId);
          return {
            ...card,
            bankLogo: bankIcon(bank?.imageId ?? card.imageId),
            isPrimary: card._id === primary.primaryDebitCardDetails?._id,
          };
        })
      : undefined,
    hasFailed: loads.some(({ hasFailed }) => hasFailed),
    reload: () => Promise.all(loads.map(({ reload }) => reload())),
  };
}
