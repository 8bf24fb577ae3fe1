import { memo, useEffect } from 'react';
import { Accordion } from '../../../components/accordion/Accordion';
import { RichAccordion } from '../../../components/accordion/RichAccordion';
import { RenderIcon } from '../../../components/image/RenderIcon';
import { Container } from '../../../components/layout/Container';
import { Divider } from '../../../components/layout/Divider';
import { FeatureListItem } from '../../../components/list/FeatureListItem';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import { CategoryRow } from '../../../domains/budget/CategoryRow';
import { CategoryTransactions } from '../../../domains/budget/CategoryTransactions';
import { isOverLimit } from '../../../domains/budget/shares';
import { DescriptionText } from '../../../domains/feed/DescriptionText';
import type { SecondaryCardRecord, SecondaryCardRow } from '../../../operations/feedResponses';
import { useServices } from '../../../services/useServices';
import { opened, report } from '../../../telemetry/events';
import { pushAccordionEvent } from '../../../telemetry/PushEvent';
import { amountIfKnown, currencyFormatted, inWholeDollars } from '../../../utils/money';
import { CardRow, foldIcons, MovementRow } from './cardRows';

type Details = NonNullable<SecondaryCardRecord['details']>;

function Transactions({ card }: { card: SecondaryCardRecord }) {
  const { cardName } = card;
  useEffect(() => report('viewed', '(KA) Viewed transaction Details', { cardName }), [card]);
  return <CategoryTransactions noWrapper transactionData={card.details?.transactions} />;
}

/** `ending` is added to the names of the analytics events: for one type of card they end with a space. */
const Rows = ({ rows = [], ending = '' }: { rows?: readonly SecondaryCardRow[]; ending?: string }) =>
  rows.map((row, index) => (
    <CardRow
      key={index}
      row={row}
      onPress={(title) => report('clicked', `(KA) Clicked ${title}${ending}`)}
      lastItem={index === rows.length - 1}
    />
  ));

const CategoryWiseSubscription = ({ card }: { card: SecondaryCardRecord }) =>
  card.details?.category_wise_subscriptions?.map((category, index) => (
    <RichAccordion
      key={index}
      {...foldIcons}
      iconUri={`App%20Icons/Category%20Icons/Secondary/${category.secondaryCategoryLogoId}`}
      title={category.secondaryCategoryName}
      subTitle={`Total spend: ${amountIfKnown(category.totalAmount)}`}
      maxContentWidth="100%"
      lastItem
      initialExpanded={index === 0}
      onPress={(willOpen) => pushAccordionEvent(category.secondaryCategoryName ?? '', !willOpen)}
    >
      {category.transactions?.map((transaction, index, all) => (
        <MovementRow key={index} transaction={transaction} lastItem={index === all.length - 1} />
      ))}
    </RichAccordion>
  ));

function MonthBudget({ month, previousMonthSpend = 0, budgetVal = 0 }: Details) {
  return (
    <Stack row align="center" justify="between" gap="s2" p="s3" mb="s2" radius={12} border="grey50">
      <Stack row align="center" gap="s1" shrink>
        <Text preset="small medium" shrink>
          Budget for {month}
        </Text>
        {previousMonthSpend > budgetVal && (
          <RenderIcon url="icons/warning-yellow.png" size={15} label="Over the budget" />
        )}
      </Stack>
      <Text preset="small" align="right">
        <Text preset="small semiBold">{currencyFormatted(previousMonthSpend)}</Text>/
        {inWholeDollars(budgetVal)}
      </Text>
    </Stack>
  );
}

function SecondaryCardSpends({ apiData }: { apiData: SecondaryCardRecord }) {
  const { nav } = useServices();
  const { cardKey, details = {} } = apiData;
  const shown = (details.spendCategories ?? []).filter((category) => !!category);
  return (
    <>
      {cardKey === 'monthly_spends_a' && <MonthBudget {...details} />}
      {shown.map((category, index) => {
        const {
          primaryCategoryName: name,
          amountDebited: amount,
          projected,
          isBudgetedOrProjected,
        } = category;
        return (
          <CategoryRow
            key={category.primaryCategoryKey ?? index}
            name={name}
            logoId={category.primaryCategoryLogoId}
            color={category.primaryColor}
            amount={amount}
            projected={projected}
            isBudgeted={!!isBudgetedOrProjected}
            status={isBudgetedOrProjected && isOverLimit(amount, projected) ? 'over limit' : 'spent'}
            isLast={index === shown.length - 1}
            onPress={() => {
              report('clicked', `(KA) Clicked ${name} Categories Budget`);
              nav.push('PostAuth', { screen: 'CategoryDetails', params: { data: category } });
            }}
          />
        );
      })}
    </>
  );
}

const InflowOutflow = ({ card }: { card: SecondaryCardRecord }) =>
  card.details?.accordion?.map(
    ({ title, description, secondaryCategoryName = '', breakdown = [] }, index) => (
      <Stack key={index}>
        <RichAccordion
          {...foldIcons}
          hideIcon
          title={title}
          htmlSubTitle={description}
          maxContentWidth="100%"
          lastItem
          onPress={(willOpen) => pushAccordionEvent(secondaryCategoryName, !willOpen)}
        >
          {breakdown.map((entry, index) => (
            <FeatureListItem
              key={index}
              iconUri={`App%20Icons/Category%20Icons/Primary/${entry.logoId}`}
              fallbackIconUri={`icons/${entry.logoId}`}
              iconSize={48}
              title={entry.title}
              maxContentWidth="100%"
              isChildrenWhole
              paddingVertical="s6"
              lastItem={index === breakdown.length - 1}
            >
              <Text preset="h4 medium">{amountIfKnown(entry.amount)}</Text>
            </FeatureListItem>
          ))}
        </RichAccordion>
        <Divider />
      </Stack>
    ),
  );

function getSecondaryDetailCard(card: SecondaryCardRecord) {
  const { cardTypeId, details } = card;
  if (cardTypeId === 'sc4' && details?.spendCategories) return <SecondaryCardSpends apiData={card} />;
  if (cardTypeId === 'sc4' && !details?.transactions) return <Rows rows={details?.rows} />;
  if (cardTypeId === 'sc5') return <Rows rows={details?.rows} ending=" " />;
  if (cardTypeId === 'sc7') return <CategoryWiseSubscription card={card} />;
  if (cardTypeId === 'sc8') return <InflowOutflow card={card} />;
  return <Transactions card={card} />;
}

export const SecondaryCardDetails = memo(function SecondaryCardDetails({
  card,
}: {
  card: SecondaryCardRecord;
}) {
  const { cardName, details = {} } = card;
  const { faqs = [], info } = details;
  useEffect(() => {
    if (cardName) opened('(KA) Opened Details sec Card', { card: cardName });
  }, [card]);
  return (
    <Container>
      {faqs.map(({ question, answer }, index) => (
        <Accordion
          key={index}
          {...foldIcons}
          title={question}
          noMarginTop
          headerStyle={{ paddingVertical: 12 }}
        >
          <Text preset="small" color="secondary" mb="s3">
            {answer}
          </Text>
        </Accordion>
      ))}
      {faqs.length > 0 && <Divider />}
      {!!info && (
        <>
          <DescriptionText descriptionHTML={info} />
          <Divider />
        </>
      )}
      {getSecondaryDetailCard(card)}
    </Container>
  );
});
