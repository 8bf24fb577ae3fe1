/*
 * Lists the advice that belongs to a secondary card. The user's notification permission and
 * subscription are observed from the stores, so advice disappears as soon as it has been followed.
 * The remaining rows are drawn with CardRow, and for some card types a row is followed by folding
 * lists of subscriptions, one per category. A card without rows gets the AllGood page instead.
 */
import { Fragment, memo, useEffect } from 'react';
import { RichAccordion } from '../../../components/accordion/RichAccordion';
import { Container } from '../../../components/layout/Container';
import { Divider } from '../../../components/layout/Divider';
import { DescriptionText } from '../../../domains/feed/DescriptionText';
import type {
  SecondaryCardRecord,
  SecondaryCardRow,
  SubscriptionCategory,
} from '../../../operations/feedResponses';
import { stores } from '../../../stores/stores';
import { isQualifiedSubscriber } from '../../../stores/subscription';
import { useObserved } from '../../../stores/useObserved';
import { clicked, report } from '../../../telemetry/events';
import { pushAccordionEvent } from '../../../telemetry/PushEvent';
import { CardRow, foldIcons, MovementRow } from './cardRows';
import { AllGood } from './impactPages';

interface UserStatus {
  isNotified: boolean;
  isSubscribed: boolean;
}

/**
 * These readers stand outside the component so that useObserved receives the same functions on
 * each render.
 */
const readNotified = () => stores.settings.notificationPermissionGranted;
const readSubscribed = () => isQualifiedSubscriber(stores.user.detail);

/** Hides advice that the user has already followed. */
export function shouldRenderCard(
  { title }: SecondaryCardRow,
  { isNotified, isSubscribed }: UserStatus,
): boolean {
  // Titles are compared exactly, including case, so a reworded title is always shown. The texts
  // here must change together with those in the card data.
  if (title === 'Turn on your notifications') return !isNotified;
  return title !== 'Join Kivo Pro/Plus' || !isSubscribed;
}

/**
 * The analytics event receives the opposite of willOpen: a press that opens the list passes false.
 * A category without transactions still gets its heading, with nothing inside.
 */
const CategoryWiseRecommendationSubscriptions = ({
  categoryData,
}: {
  categoryData: SubscriptionCategory[];
}) =>
  categoryData.map((category, index) => (
    <RichAccordion
      key={index}
      {...foldIcons}
      iconUri={`App%20Icons/Category%20Icons/Secondary/${category.secondaryCategoryLogoId}`}
      title={category.secondaryCategoryName}
      subTitle={category.description}
      maxContentWidth="100%"
      onPress={(willOpen) => pushAccordionEvent(category.title ?? '', !willOpen)}
    >
      {category.transactions?.map((transaction, index) => (
        <MovementRow key={index} transaction={transaction} iconSize={38} />
      ))}
    </RichAccordion>
  ));

/** These types can list subscriptions below a row, and show a default icon in rows without one. */
const canHaveLists = (cardTypeId = '') => /^sc[1345678]$/.test(cardTypeId);

export const SecondaryCardRecommendations = memo(function SecondaryCardRecommendations({
  card,
}: {
  card: SecondaryCardRecord;
}) {
  const { cardName, cardKey, cardTypeId, recommendations } = card;
  const isNotified = useObserved(readNotified);
  const isSubscribed = useObserved(readSubscribed);
  // Cards without a name aren't reported. The dependency is the card, so a change of permission or
  // subscription renders again without another event.
  useEffect(() => {
    if (!cardName) return;
    report('opened', '(KA) Opened Recommendations sec Card', { cardName });
  }, [card]);

  // One flag steers three things: the tab name in the AllGood event, the default icon and the
  // subscription lists.
  const hasLists = canHaveLists(cardTypeId);
  // Missing rows lead to AllGood. An empty list, or one that the filter below empties, still shows
  // the description.
  if (!recommendations?.rows)
    return <AllGood tabType={hasLists ? 'Recommendation' : 'Recommendations'} cardType={cardName} />;
  // Filtering comes before drawing so that lastItem marks the last visible row. If the last of
  // three rows is hidden, the second one, with index 1, becomes the last.
  const rows = recommendations.rows.filter((row) => shouldRenderCard(row, { isNotified, isSubscribed }));
  return (
    <Container>
      <DescriptionText descriptionHTML={recommendations.info} />
      <Divider />
      {rows.map((row, index) => (
        <Fragment key={row.id ?? index}>
          <CardRow
            row={row}
            defaultLogo={hasLists ? 'file_your_taxes_details_2' : undefined}
            onPress={(title) => clicked(`(KA) Clicked ${title} Recommendations`, { cardName: cardKey })}
            lastItem={index === rows.length - 1}
          />
          {hasLists && row.category_wise_subscriptions && (
            <CategoryWiseRecommendationSubscriptions categoryData={row.category_wise_subscriptions} />
          )}
        </Fragment>
      ))}
    </Container>
  );
});
