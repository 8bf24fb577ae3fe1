/*
 * Chooses and shows what a secondary card means for the user's money. contentOf decides from the
 * card's type, its key and the data at hand between a fixed page, a list of rows and the balance
 * on the coming days. The days can come from the card itself or from a newer response that the
 * parent passes in, and the newer one wins. Opening the page is reported from an effect, apart
 * from the choice of content.
 */
import { memo, type ReactNode, useEffect } from 'react';
import { Container } from '../../../components/layout/Container';
import { Divider } from '../../../components/layout/Divider';
import { FeatureListItem } from '../../../components/list/FeatureListItem';
import { LoadFailed } from '../../../components/status/LoadFailed';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import { DayAhead } from '../../../domains/budget/DayAhead';
import { DescriptionText } from '../../../domains/feed/DescriptionText';
import type { CardImpact, SecondaryCardRecord } from '../../../operations/feedResponses';
import { report } from '../../../telemetry/events';
import { amountIfKnown } from '../../../utils/money';
import { CardRow, MovementRow } from './cardRows';
import {
  AllGood,
  IncomeVsSpend,
  MayorMaynotImpacted,
  NoTransactionFound,
  NsfFeeCharged,
} from './impactPages';

type Impact = NonNullable<SecondaryCardRecord['impact']>;

/** Whether the card is about the account's future balance. Only these cards load the coming days. */
export const isAboutBalance = (cardKey = ''): boolean =>
  /income_deposited|overdraft_likely|low_balance_alert|upcoming_payment/.test(cardKey);

/**
 * The rows come first, then next month's subscriptions if the card has them. Rows without an icon
 * get a default one. A press is reported here, while CardRow opens the link itself.
 */
function RowsPage({ impact }: { impact: Impact }) {
  const { info, rows = [], next_month_subscriptions: next } = impact;
  return (
    <>
      {!!info && <DescriptionText descriptionHTML={info} />}
      <Divider />
      {rows.map((row, index) => (
        <CardRow
          key={index}
          row={row}
          defaultLogo="file_your_taxes_details_2"
          onPress={(title) => report('clicked', `(KA) Clicked ${title} `)}
          lastItem={index === rows.length - 1}
        />
      ))}
      {next && (
        <>
          <Text preset="small medium" mt="s4">
            {next.title}
          </Text>
          <Divider />
          {next.transactions?.map((transaction, index, all) => (
            <MovementRow
              key={index}
              transaction={transaction}
              monthFirst
              lastItem={index === all.length - 1}
            />
          ))}
        </>
      )}
    </>
  );
}

/** Shows the balance on the coming days. Freshly loaded days replace the older ones in the card. */
function UpcomingTransactionImpact({ card, loaded }: { card?: Impact; loaded?: CardImpact }) {
  // The balance and the days fall back separately, so a response with days but no balance still
  // shows the card's balance. An empty list of loaded days counts as loaded and hides the card's
  // older days, since ?? gives way only to null and undefined.
  const balance = loaded?.accountBalance ?? card?.accountBalance;
  const days = loaded?.upcomingTransactions ?? card?.upcomingTransactions ?? [];
  return (
    <>
      {!!card?.info && (
        <>
          <DescriptionText descriptionHTML={card.info} />
          <Divider />
        </>
      )}
      <FeatureListItem
        hideIcon
        title="Account Balance"
        subtitle={balance?.accountInfoText}
        maxContentWidth="100%"
        isChildrenWhole
      >
        {balance && <Text preset="h4">{amountIfKnown(balance.currentBalance)}</Text>}
      </FeatureListItem>
      <FeatureListItem
        hideIcon
        title="Upcoming transactions"
        subtitle="Here are your upcoming transactions and balance at the end of each day."
        maxContentWidth="100%"
        lastItem
      />
      {days.map((day, index) => (
        <Stack key={day.date ?? index}>
          <DayAhead day={day} showBalance instead={<NoTransactionFound />} />
          {index < days.length - 1 && <Divider noMargin />}
        </Stack>
      ))}
    </>
  );
}

/**
 * Matches sc1, sc3 to sc8, sc12, sc13 and sc101 to sc103. The anchors matter: without them sc11
 * would match through its sc1, though contentOf treats it apart.
 */
const typesWithRows = /^sc([1345678]|12|13|10[123])$/;

interface SecondaryCardImpactProps {
  card: SecondaryCardRecord;
  /** Only for cards about a balance. */
  upcomingImpact?: CardImpact;
  /** Set if the coming days didn't load. */
  onRetry?: () => unknown;
}

/**
 * The order matters. Fixed pages come first because they need no impact, then unknown types give
 * nothing, and then a known type without impact gets the "may or may not" page. Past that point
 * impact can be missing only for sc11.
 */
function contentOf({ card, upcomingImpact, onRetry }: SecondaryCardImpactProps): ReactNode {
  const { cardTypeId = '', cardKey, cardName, impact } = card;
  if (cardTypeId === 'nsfFeeCharged') return <NsfFeeCharged />;
  if (cardTypeId === 'incomeVsSpend') return <IncomeVsSpend />;
  if (cardTypeId === 'allGood') return <AllGood tabType="Impact" cardType={cardName} />;
  const isAlwaysDays = cardTypeId === 'sc11';
  const mayHaveRows = typesWithRows.test(cardTypeId) || cardTypeId === 'paycheckDeposited';
  if (!isAlwaysDays && !mayHaveRows) return null;
  if (!isAlwaysDays && !impact) return <MayorMaynotImpacted />;
  // Other types switch to days only when these have loaded, the key is about a balance and the
  // type has one or two digits. An sc5 card with the key low_balance_alert thus shows its rows
  // first and the days once they arrive, while sc101 and paycheckDeposited keep their rows.
  const hasDays =
    isAlwaysDays || (!!upcomingImpact && isAboutBalance(cardKey) && /^sc\d\d?$/.test(cardTypeId));
  return (
    <Container>
      {onRetry && <LoadFailed compact message="The coming days didn’t load." onRetry={onRetry} />}
      {hasDays ? (
        <UpcomingTransactionImpact card={impact} loaded={upcomingImpact} />
      ) : (
        impact && <RowsPage impact={impact} />
      )}
    </Container>
  );
}

export const SecondaryCardImpact = memo(function SecondaryCardImpact(props: SecondaryCardImpactProps) {
  const { card } = props;
  // The effect depends on the card alone, so the arrival of the coming days doesn't report a
  // second opening. A new card object does, even with the same name.
  useEffect(() => {
    if (card.cardName) report('opened', `(KA) Opened Impact ${card.cardName} sec Card`);
  }, [card]);
  return contentOf(props);
});
