import { memo } from 'react';
import { Icon } from '../../components/icons/Icon';
import { Divider } from '../../components/layout/Divider';
import { Press } from '../../components/ui/Press';
import { RenderOneByOne } from '../../components/ui/RenderOneByOne';
import { Stack } from '../../components/ui/Stack';
import type { PrimaryCard } from '../../operations/feedResponses';
import { clicked, report } from '../../telemetry/events';
import { ActionRow } from './ActionRow';
import { ButtonToSecondaryCard } from './ButtonToSecondaryCard';
import { CardHead } from './CardHead';
import { CardSheet } from './CardSheet';
import { type CardSheetName, useCardHelpers } from './cardHelpers';
import { titleOf, wordsOf } from './cardWords';
import { DescriptionText } from './DescriptionText';
import { GetPrimaryCardHero } from './hero/GetPrimaryCardHero';
import { NoteTaker } from './NoteTaker';
import { OffersCard } from './OffersCard';
import { SharePrimaryCard } from './SharePrimaryCard';

export interface FeedCardProps {
  card: PrimaryCard;
  /** Hides the line below the card. */
  isLastItem?: boolean;
  /** Called before the card's button opens a screen. */
  onPressToViewSecondaryCard?: () => void;
  /** True if the card is one of the budget's insights. */
  isInsightsCards?: boolean;
}

const USUAL_HEIGHT = 400;

function Card({ card, onPressToViewSecondaryCard, isInsightsCards }: FeedCardProps) {
  const { open, share } = useCardHelpers();
  return (
    <RenderOneByOne name={card._id} usualHeight={USUAL_HEIGHT}>
      <CardHead card={card} date={card.displayDatetime || card.updatedAt}>
        <Press
          label="More about this card"
          size={44}
          center
          mr={-12}
          hitSlop={0}
          onPress={() => {
            clicked('(KA) Clicked meatball menu on Feed', wordsOf(card));
            open('menu', card);
          }}
        >
          <Icon name="more" size={20} />
        </Press>
      </CardHead>
      <Divider noMargin />
      <GetPrimaryCardHero card={card} />
      {card.showSecondary ? (
        <ButtonToSecondaryCard
          card={card}
          onPressToViewSecondaryCard={onPressToViewSecondaryCard}
          insights={isInsightsCards}
        />
      ) : (
        <Divider noMargin />
      )}
      <ActionRow
        card={card}
        onShare={() => {
          report('clicked', `(KA) Clicked Send Icon ${card.cardName}`);
          share(card);
        }}
        hideBookmark={card.cardTypeId === 'ad1'}
      />
      <Stack px="s4">
        <DescriptionText descriptionHTML={card.generatedComment} />
      </Stack>
      <NoteTaker card={card} />
    </RenderOneByOne>
  );
}

/** Has to be inside of `CardSheets`. */
export const FeedCard = memo(function FeedCard(props: FeedCardProps) {
  const { card, isLastItem } = props;
  return (
    <Stack background="white" role="article" aria-label={titleOf(card)} testID={`card-${card._id}`}>
      {card.cardTypeId === 'ad2' ? <OffersCard card={card} /> : <Card {...props} />}
      {!isLastItem && <Divider height={8} noMargin />}
    </Stack>
  );
});

export interface CardExtrasProps {
  sheet?: { id: number; name: CardSheetName; card: PrimaryCard };
  onSheetClosed: (id: number) => void;
  shared?: PrimaryCard;
  onShared: () => void;
}

/** Rendered by `CardSheets`: the open sheet, and the copy of a card that is being shared. */
export const CardExtras = ({ sheet, onSheetClosed, shared, onShared }: CardExtrasProps) => (
  <>
    {sheet && <CardSheet key={sheet.id} {...sheet} onClosed={() => onSheetClosed(sheet.id)} />}
    {shared && <SharePrimaryCard card={shared} onDone={onShared} />}
  </>
);
