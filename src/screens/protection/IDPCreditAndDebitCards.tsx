import { useState } from 'react';
import { ScrollView } from 'react-native';
import { RichAccordion } from '../../components/accordion/RichAccordion';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { NoRecords } from '../../components/status/NoRecords';
import { SwipeTabs } from '../../components/tabs/SwipeTabs';
import { useParams } from '../../hooks/useParams';
import { screenHeight } from '../../platform/screen';
import { getSubTitle, getTitle, type MonitoredItem } from './kinds';

declare module '../../constants/routes' {
  interface ScreenParams {
    IDPCreditAndDebitCards: { creditCard: MonitoredItem[] };
  }
}

const GROUP = 'creditCard';

const Cards = ({ cards, empty }: { cards: MonitoredItem[]; empty: string }) => (
  <ScrollView tabIndex={0}>
    <Container>
      {cards.map((card, index) => (
        <RichAccordion
          key={card.id}
          hideIcon
          title={getTitle(GROUP, card, index + 1)}
          subTitle={getSubTitle(GROUP, card)}
        />
      ))}
      {!cards.length && <NoRecords message={empty} height={screenHeight - 325} />}
    </Container>
  </ScrollView>
);

export function IDPCreditAndDebitCards() {
  const { creditCard = [] } = useParams<'IDPCreditAndDebitCards'>();
  const [tab, setTab] = useState(0);
  const credit = creditCard.filter(({ isCreditCard }) => isCreditCard === true);
  const debit = creditCard.filter(({ isCreditCard }) => isCreditCard !== true);
  return (
    <LayoutWrapper title="Credit and Debit Cards" withSafeView>
      <PageHeading title="Credit and Debit Cards" />
      <SwipeTabs
        current={tab}
        onChange={setTab}
        tabs={[
          { label: 'Credit Cards', page: <Cards cards={credit} empty="No Cards found" /> },
          { label: 'Debit Cards', page: <Cards cards={debit} empty="No debit cards found" /> },
        ]}
      />
    </LayoutWrapper>
  );
}
