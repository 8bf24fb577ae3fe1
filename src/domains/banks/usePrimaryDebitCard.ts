import { useEffect, useState } from 'react';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import type { DebitCard } from '../../operations/moneyAnswers';
import { getPrimaryBankAccount, getUserLinkedCards } from '../../operations/shared';
import { stores } from '../../stores/stores';
import { useGetDepositoryAccounts } from './useGetDepositoryAccounts';

/** The debit card that belongs to the primary bank account. */
export function usePrimaryDebitCard() {
  const fetch = useGraphQLFetch();
  const { loading: isLoadingAccounts, depositoryAccount } = useGetDepositoryAccounts();
  const [isLoading, setIsLoading] = useState(true);
  const [card, setCard] = useState<DebitCard | null>(null);
  const [availableCardMethods, setAvailableCardMethods] = useState<DebitCard[]>([]);

  useEffect(() => {
    if (isLoadingAccounts) return;

    async function load() {
      const { idToken } = stores.session;
      const account = await fetch(getPrimaryBankAccount);
      const cards = await fetch(getUserLinkedCards);
      if (!account || account.isError || !cards || cards.isError) return;
      // An answer that comes after a sign-out belongs to somebody who has left.
      if (stores.session.idToken !== idToken) return;
      const list = cards.data?.getUserLinkedCards ?? [];
      const accountId = account.data?.getPrimaryBankAccount?._id;
      // A card that names no account belongs to none, also where there is no primary one.
      const isPrimary = ({ linkedAccountId }: DebitCard) => !!accountId && linkedAccountId === accountId;
      const primary = list.find(isPrimary) ?? null;
      setCard(primary);
      setAvailableCardMethods(list);
      stores.session.setPrimaryDebitCardDetails(primary);
    }
    (depositoryAccount ? load() : Promise.resolve()).then(() => setIsLoading(false));
  }, [fetch, isLoadingAccounts, depositoryAccount]);

  return {
    loading: isLoading || isLoadingAccounts,
    primaryDebitCardDetails: card,
    primaryDebitCardInfoDisplay: card && `${card.brand.toUpperCase()} ${card.lastFour}`,
    primaryDebitCardType: card && `${card.cardType} card`,
    availableCardMethods,
  };
}
