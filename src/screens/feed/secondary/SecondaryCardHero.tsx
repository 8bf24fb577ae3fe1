/*
 * Picks the hero at the top of a secondary card from the card's type and key. Most cards are
 * turned by heroOf into properties for one CommonHeroCard, with figure supplying the part that the
 * card types share. Cards of type sc6 take another path: an income card shows a row of coming
 * bills, and the others show a category budget. The bills are requested by the hero itself, and a
 * ready-made CommonHeroCard stands in when there are none to show.
 */
import { useEffect, useState } from 'react';
import { pictureAddress } from '../../../components/image/pictureAddress';
import { RenderIcon } from '../../../components/image/RenderIcon';
import { Container } from '../../../components/layout/Container';
import { Box } from '../../../components/skeleton/Box';
import { HorizontalRow } from '../../../components/tabs/HorizontalRow';
import { Stack } from '../../../components/ui/Stack';
import { Text } from '../../../components/ui/Text';
import type { Color } from '../../../constants/tokens';
import { CategoryBudget } from '../../../domains/budget/CategoryBudget';
import { CommonHeroCard } from '../../../domains/budget/CommonHeroCard';
import { useGraphQL } from '../../../hooks/useGraphQL';
import { getUpcomingSpendsQuery } from '../../../operations/feed';
import type { CardHero, SecondaryCardRecord, UpcomingSpends } from '../../../operations/feedResponses';
import { screenHeight, screenWidth } from '../../../platform/screen';
import { calendarDay, formatDateToDMMM, formatDateToYYYYMMDD } from '../../../utils/dates';
import { amountIfKnown } from '../../../utils/money';

type Bills = NonNullable<UpcomingSpends['upcomingSpends']>['spends'];

/**
 * Both sides depend on the screen width, so a tile keeps its shape: a width of 400 gives 144 by
 * 176. IncomeHero gives its placeholder the same height, so the page doesn't jump when the bills
 * arrive.
 */
const bill = { width: screenWidth * 0.36, height: screenWidth * 0.44 };

/**
 * Each tile has a left margin, and the last one also has a right margin, so that the row ends with
 * the same space as it begins. A tile without a colour of its own gets grey80.
 */
const SubscriptionsCarousel = ({ data = [] }: { data?: Bills }) => (
  <HorizontalRow tabIndex={0} aria-label="Coming bills" style={{ flexGrow: 0 }}>
    {data.map(({ date, merchantLogoId, merchantName, amount, bgColor }, index) => (
      <Stack
        key={index}
        {...bill}
        center
        p="s2"
        gap="s1"
        ml="s4"
        mr={index === data.length - 1 ? 's4' : undefined}
        radius="br40"
        background={(bgColor as Color) ?? 'grey80'}
      >
        <Text preset="small" color="grey20">
          {formatDateToDMMM(calendarDay(date))}
        </Text>
        <RenderIcon url={`icons/merchants/${merchantLogoId}`} size={54} />
        <Text preset="small medium" align="center" numberOfLines={1} width="100%">
          {merchantName}
        </Text>
        <Text preset="small semiBold" numberOfLines={1}>
          {amountIfKnown(amount)}
        </Text>
      </Stack>
    ))}
  </HorizontalRow>
);

const Heading = ({ children }: { children?: string }) => (
  <Container>
    <Text preset="headingLarge" role="heading" mb="s4">
      {children}
    </Text>
  </Container>
);

/** If the bills haven't loaded by then, the fallback replaces the placeholder. */
const BILLS_MS = 5000;

interface IncomeHeroProps {
  title?: string;
  /** Shown if there are no upcoming bills, or if they don't load. */
  fallback: React.ReactNode;
}

/** Shows the bills that are due after an income. It loads them itself, so that the rest of the screen doesn't wait. */
function IncomeHero({ title, fallback }: IncomeHeroProps) {
  // The date is fixed when the component mounts. Later renders pass the same input object to the
  // query, even after midnight, instead of building a new one each time.
  const [input] = useState(() => ({ refDate: formatDateToYYYYMMDD(new Date()) }));
  const { data, isLoading } = useGraphQL(getUpcomingSpendsQuery, { variables: { input } });
  const [isLate, setIsLate] = useState(false);
  // The timer starts once, at mount, and is cleared at unmount so that it can't set state on a
  // hero that is gone.
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), BILLS_MS);
    return () => clearTimeout(timer);
  }, []);
  const bills = data?.getUpcomingSpends?.upcomingSpends?.spends ?? [];
  // Bills are checked first, so bills that arrive after the five seconds still replace the
  // fallback. Without bills, the fallback shows as soon as loading ends, with or without an error,
  // or when the time is up. The hooks must stay above this return.
  if (!bills.length && (!isLoading || isLate)) return fallback;
  return (
    <>
      <Heading>{title}</Heading>
      {bills.length ? (
        <SubscriptionsCarousel data={bills} />
      ) : (
        <Container>
          <Box height={bill.height} marginBottom={0} />
        </Container>
      )}
    </>
  );
}

/**
 * A missing or empty name is returned as it is, so no address is built that ends in a bare folder.
 * The ending is added for names that come without one: "a" and ".png" give
 * "kivo-app/images/a.png".
 */
const image = (name?: string, ending = '') => name && pictureAddress(`kivo-app/images/${name}${ending}`);
const black = { color: '#000000' };
/** Smaller pictures on low screens leave room for the tabs. */
const pictureSize = (usual: number) => (screenHeight < 600 ? Math.min(usual, 80) : usual);

/** The properties that most kinds of cards have in common. */
const figure = ({ title, bgColor, heroText, heroAmount, heroPercent, primaryColor }: CardHero = {}) => ({
  heading: title,
  bgColor: bgColor as Color,
  title: heroText,
  amount: heroAmount,
  percentage: heroPercent,
  amountColor: primaryColor as Color,
});

/**
 * Each case spreads figure first and then sets what differs, so a property below the spread wins
 * over the shared one. A card without a type gets an empty string and ends in the default case.
 */
function heroOf(card: SecondaryCardRecord): Parameters<typeof CommonHeroCard>[0] {
  const { cardTypeId = '', cardName, secondaryCardInfo: info = {}, secondaryInfo, tile } = card;
  const { heroImage, heroDate, heroText2, heroTextLine2, heroAmount2 } = info;
  const heroAmountVector = secondaryInfo?.heroAmountVector;
  switch (cardTypeId) {
    case 'sc1':
    case 'sc3':
    case 'sc4':
    case 'sc7':
    case 'sc8':
      // The picture takes 30% of the screen width, 120 on a width of 400, but at most 80 if the
      // screen is lower than 600. An empty heroDate also gives way to heroTextLine2, because of
      // the ||.
      return {
        ...figure(info),
        imgUrl: image(heroImage, '.png'),
        period: heroDate || heroTextLine2,
        imageSize: pictureSize(screenWidth * 0.3),
        periodStyle: black,
        disclaimer: info.disclaimer,
        heroAmountVector,
      };
    case 'sc5':
      // The undefined amount has to come after the spread: it removes the heroAmount that figure
      // has just set.
      return {
        ...figure(info),
        amount: undefined,
        imgUrl: image(heroImage),
        period: heroTextLine2,
        heroAmountVector,
      };
    case 'sc11':
    case 'sc12':
      // These types take heroAmountVector from the card's info, while the other cases take it from
      // secondaryInfo.
      return {
        ...figure(info),
        amount2: heroAmount2,
        imgUrl: image(heroImage),
        period: heroText2,
        imageSize: pictureSize(125),
        periodStyle: { ...black, fontSize: 12 },
        heroAmountVector: info.heroAmountVector,
      };
    case 'sc13':
      return {
        ...figure(info),
        amount2: heroAmount2,
        imgUrl: image(heroImage),
        period: heroText2 || heroDate,
        periodStyle: black,
        heroAmountVector,
      };
    // Other types reuse what the card's tile shows. The tile's picture is passed on unchanged,
    // without going through image, and the card's name serves as the heading.
    default:
      return {
        heading: cardName,
        bgColor: tile?.bgColor as Color,
        imgUrl: tile?.heroImage,
        title: tile?.heroText,
        period: tile?.heroDate,
        amount: tile?.heroAmount,
        amountColor: info.primaryColor as Color,
        heroAmountVector,
      };
  }
}

export function SecondaryCardHero({ card }: { card: SecondaryCardRecord }) {
  const { cardKey = '', cardTypeId, secondaryCardInfo: info = {}, secondaryInfo } = card;
  // This check must come before the plain sc6 check below, which would otherwise catch income
  // cards too. The key needs only to contain the text, so it may have a prefix or a suffix.
  if (cardTypeId === 'sc6' && cardKey.includes('income_deposited')) {
    // With an empty object as the default, figure and the lines below read undefined fields
    // instead of failing.
    const { fallback = {} } = info;
    return (
      <IncomeHero
        title={info.title}
        fallback={
          <CommonHeroCard
            {...figure(fallback)}
            imgUrl={image(fallback.heroImage, '.png')}
            period={fallback.heroDate || fallback.heroTextLine2}
            heroAmountVector={secondaryInfo?.heroAmountVector}
          />
        }
      />
    );
  }
  if (cardTypeId === 'sc6') return <CategoryBudget {...info} primaryCategoryKey={cardKey} />;
  return <CommonHeroCard {...heroOf(card)} isQuoteLayout={cardKey === 'savingAreNotEnough'} />;
}
