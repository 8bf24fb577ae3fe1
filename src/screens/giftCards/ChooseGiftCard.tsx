import { useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { GiftCardDimmer } from '../../components/skeleton/dimmers';
import { SwipeTabs } from '../../components/tabs/SwipeTabs';
import { Stack } from '../../components/ui/Stack';
import { usePendingDues } from '../../domains/wallet/usePendingDues';
import { useParams } from '../../hooks/useParams';
import { clicked, opened } from '../../telemetry/events';
import { lookUp } from '../../utils/records';
import { BuyNew } from './BuyNew';
import { MyGiftCards } from './MyGiftCards';
import { useCatalogue } from './useCatalogue';
import { useOrders } from './useOrders';

interface ChooseGiftCardParams {
  /** "buy" or "myGiftcards". Links use these names. */
  selectedTab: string;
  selectedTabIndex: number;
}

declare module '../../constants/routes' {
  interface ScreenParams {
    ChooseGiftCard: ChooseGiftCardParams;
  }
}

const tabIndexes: Record<string, number> = { buy: 0, myGiftcards: 1 };

export function ChooseGiftCard() {
  const { selectedTab = '', selectedTabIndex } = useParams<'ChooseGiftCard'>();
  const requestedTab = lookUp(tabIndexes, selectedTab) ?? (selectedTabIndex === 1 ? 1 : 0);
  const [tab, setTab] = useState(requestedTab);
  // A link can also choose the tab while the screen is already open.
  const { params } = useRoute();
  useEffect(() => setTab(requestedTab), [params]);
  const { fundSummaryResp, isFundsLoading } = usePendingDues();
  const hasNoFunds = !isFundsLoading && !fundSummaryResp?.fundsSummary?.withdrawalLimit;
  const orders = useOrders();
  const catalogue = useCatalogue();
  // The placeholder is shown only for the first load. Later it would replace the search field while the user types.
  const isFirstLoad = useRef(true);
  if (!catalogue.isLoading) isFirstLoad.current = false;

  useEffect(() => {
    opened('(KA) Opened Gift cards Home screen ');
    opened('(KA) Opened Buy new gift card on gift cards home screen');
  }, []);

  useEffect(() => {
    // Before both lists have loaded, an empty one doesn't mean that there are no cards.
    if (catalogue.isLoading || orders.isLoading) return;
    if (!catalogue.cards.length) opened('(KA) Opened Gift card error on gift card home screen');
    else if (orders.shown?.length === 0) opened('(KA) Opened No Gift cards on my gift cards screen');
  }, [catalogue.isLoading, orders.isLoading]);

  function onChangeIndex(index: number) {
    setTab(index);
    if (index === 0) return opened('(KA) Clicked on Buy new gift cards on gift cards home screen');
    clicked('(KA) Clicked on My gift cards on Gift cards Home screen');
    const noOfGiftCards = orders.shown?.length ?? 0;
    opened('(KA) Opened My gift cards on Gift cards Home screen', { noOfGiftCards });
  }

  return (
    <LayoutWrapper title="Gift cards" withSafeView withKeyboardAvoidingView>
      <PageHeading title="Gift cards" />
      {isFirstLoad.current && !hasNoFunds ? (
        <GiftCardDimmer />
      ) : (
        <Stack fill>
          <SwipeTabs
            current={tab}
            onChange={onChangeIndex}
            tabs={[
              { label: 'Buy new', page: <BuyNew catalogue={catalogue} hasNoFunds={hasNoFunds} /> },
              { label: 'My gift cards', page: <MyGiftCards orders={orders} /> },
            ]}
          />
          {tab === 1 && orders.shown?.length === 0 && (
            <StickyFooter>
              <CustomButton label="Buy Gift Card" onPress={() => onChangeIndex(0)} />
            </StickyFooter>
          )}
        </Stack>
      )}
    </LayoutWrapper>
  );
}
