import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { TabBar } from '../../components/tabs/TabBar';
import { Stack } from '../../components/ui/Stack';
import { ProcessFlow } from '../../constants/enums';
import { useGraphQLInFront } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { userAccountsQuery } from '../../operations/banks';
import { useServices } from '../../services/useServices';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked, opened } from '../../telemetry/events';
import { LinkedAccounts } from './LinkedAccounts';
import { LinkedCards } from './LinkedCards';
import { useLinkedCards } from './useLinkedCards';

declare module '../../constants/routes' {
  interface ScreenParams {
    BankAccountsAndCards: { activeTab: number };
  }
}

const [ACCOUNTS, CARDS] = [0, 1];
const countLinked = () => stores.user.detail?.plaidAccountsLinked;

export default function BankAccountsAndCards() {
  useOpened('(KA) Opened Bank Account on Wallet Settings ');
  const { nav } = useServices();
  const { activeTab } = useParams<'BankAccountsAndCards'>();
  const [tab, setTab] = useState(Number(activeTab) === CARDS ? CARDS : ACCOUNTS);
  const accounts = useGraphQLInFront(userAccountsQuery);
  const cards = useLinkedCards();
  // Opening this screen ends any flow that is still set.
  useFocusEffect(useCallback(() => stores.global.setFlow(null), []));

  // An account can be linked or removed after the user has left the screen that does it. Then the list is outdated.
  const linkedCount = useObserved(countLinked);
  const previousCount = useRef(linkedCount);
  useEffect(() => {
    if (previousCount.current !== linkedCount) accounts.reload();
    previousCount.current = linkedCount;
  }, [linkedCount]);

  function openTab(index: number) {
    if (index === CARDS) opened('(KA) Opened Debit Cards on Wallet Settings ');
    setTab(index);
  }

  function linkAccount() {
    clicked('(KA) Clicked Link Another Bank Account on Wallet Settings ');
    nav.push('PostAuth', {
      screen: 'LinkBankAccount',
      params: { flow: ProcessFlow.NEW_BANK_ACCOUNT, isAutoPlaid: true },
    });
  }

  function linkCard() {
    clicked('(KA) Clicked Link Another Debit Card on Wallet Settings ');
    stores.global.setFlow(ProcessFlow.NEW_DEBIT_CARD);
    nav.push('PostAuth', { screen: 'DebitCard' });
  }

  const cardLabel = cards.list?.length ? 'Link another debit card' : 'Link a debit card';
  const button =
    tab === CARDS
      ? { buttonLabel: cardLabel, onSubmit: linkCard }
      : { buttonLabel: 'Link another bank account', onSubmit: linkAccount };
  return (
    <FormPage title="Linked Accounts" {...(!accounts.isLoading && button)}>
      <Stack mx={-16} mb="s4">
        <TabBar labels={['Bank Accounts', 'Cards']} current={tab} onChange={openTab} />
      </Stack>
      {tab === CARDS ? (
        <LinkedCards cards={cards} />
      ) : (
        <LinkedAccounts accounts={accounts} onRemoved={cards.reload} />
      )}
    </FormPage>
  );
}
