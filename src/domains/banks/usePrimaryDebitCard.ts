import { useCallback } from 'react';
import type { GraphQLFetchResult } from '../../api/graphQLFetcher';
import { useLoad } from '../../hooks/useLoad';
import { useInView } from '../../hooks/useReturn';
import { useSharedFetch } from '../../hooks/useSharedFetch';
import type { DebitCard, PrimaryAccount } from '../../operations/moneyAnswers';
import {
  getDepositoryAccountsQuery,
  getPrimaryBankAccount,
  getUserLinkedCards,
} from '../../operations/shared';
import { readToken } from '../../stores/readers';
import { watchPerson } from '../../stores/session';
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
      const isSameUser = watchPerson();
      const ask = fetch(isRefetch);
      const accounts = await ask(getDepositoryAccountsQuery);
      if (!accounts || accounts.isError) return accounts;
      if (!accounts.data?.getDepositoryAccounts?.length) return { data: NONE };
      const account = await ask(getPrimaryBankAccount);
      if (!account || account.isError) return account;
      const cards = await ask(getUserLinkedCards);
      if (!cards || cards.isError) return cards;
      const all = cards.data?.getUserLinkedCards ?? [];
      const own = account.data?.getPrimaryBankAccount?._id;
      // A card that names no account belongs to none, also where there is no primary one.
      const primary = all.find(({ linkedAccountId }) => own && linkedAccountId === own) ?? null;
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
    /** The account that the card belongs to. */
    primaryBankAccountDetails: account,
    primaryDebitCardDetails: card,
    primaryDebitCardInfoDisplay: card && nameOfCard(card).toUpperCase(),
    primaryDebitCardType: card && `${card.cardType} card`,
    availableCardMethods: all,
  };
}
