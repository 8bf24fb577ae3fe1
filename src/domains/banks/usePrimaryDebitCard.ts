import { useCallback } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useInView } from '../../hooks/onReturn';
import { useLoad } from '../../hooks/useLoad';
import { useSharedFetch } from '../../hooks/useSharedFetch';
import type { DebitCard, PrimaryAccount } from '../../operations/bankResponses';
import {
  getDepositoryAccountsQuery,
  getPrimaryBankAccount,
  getUserLinkedCards,
} from '../../operations/banks';
import { readToken } from '../../stores/readers';
import { watchUser } from '../../stores/session';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { useCardChange } from './cardChanges';
import { nameOfCard } from './names';

interface Cards {
  account?: PrimaryAccount;
  primary: DebitCard | null;
  all: DebitCard[];
}

const NONE: Cards = { primary: null, all: [] };

/** The debit card that belongs to the primary bank account. */
export function usePrimaryDebitCard() {
  const idToken = useObserved(readToken);
  const fetch = useSharedFetch();

  const load = useCallback(
    async (isRefetch: boolean): Promise<GraphQLFetchResult<Cards>> => {
      const isSameUser = watchUser();
      const request = fetch(isRefetch);
      const accounts = await request(getDepositoryAccountsQuery);
      if (!accounts || accounts.isError) return accounts;
      if (!accounts.data?.getDepositoryAccounts?.length) return { data: NONE };
      const account = await request(getPrimaryBankAccount);
      if (!account || account.isError) return account;
      const cards = await request(getUserLinkedCards);
      if (!cards || cards.isError) return cards;
      const all = cards.data?.getUserLinkedCards ?? [];
      const primaryAccountId = account.data?.getPrimaryBankAccount?._id;
      // Without this check, a card without a linked account would match a missing primary account.
      const primary =
        all.find(({ linkedAccountId }) => primaryAccountId && linkedAccountId === primaryAccountId) ?? null;
      // The user may have signed out while these requests ran.
      if (isSameUser()) stores.session.setPrimaryDebitCardDetails(primary);
      return { data: { account: account.data?.getPrimaryBankAccount ?? undefined, primary, all } };
    },
    [fetch, idToken],
  );
  const { loading, start } = useLoad(load);
  useInView(start);
  useCardChange(loading.reload);

  const { account, primary: card, all } = loading.data ?? NONE;
  return {
    loading: loading.isLoading,
    hasFailed: loading.hasFailed,
    reload: loading.reload,
    /** The account that the card is linked to. */
    primaryBankAccountDetails: account,
    primaryDebitCardDetails: card,
    primaryDebitCardInfoDisplay: card && nameOfCard(card).toUpperCase(),
    primaryDebitCardType: card && [card.cardType, 'card'].filter(Boolean).join(' '),
    availableCardMethods: all,
  };
}
