import { type ReactNode, useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { CustomButton } from '../../components/button/CustomButton';
import { Icon, type IconName } from '../../components/icons/Icon';
import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { CustomBottomSheet, type SheetHandle } from '../../components/sheet/CustomBottomSheet';
import { atLeast, type SnapPoint } from '../../components/sheet/positions';
import { useRoomBelow } from '../../components/ui/phoneBar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { PrimaryCard } from '../../operations/feedResponses';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { type CardSheetName, useCardHelpers } from './cardHelpers';
import { isAd, wordsOf } from './cardWords';

interface BodyProps {
  card: PrimaryCard;
  open: (name: CardSheetName, card: PrimaryCard) => void;
  close: () => void;
}

function MeatballMenu({ card, open, close }: BodyProps) {
  const { nav } = useServices();
  const push = (name: 'SetReminder' | 'Report') => {
    close();
    nav.push(name, { card });
  };
  return (
    <Stack fill justify="center" mb={30}>
      <FeatureListItem
        title="Why I'm seeing this card?"
        allowTitleWrap
        iconUri="icons/VectorWhy_tudspq"
        onPress={() => {
          clicked("(KA) Clicked Why I'm Seeing this card on meatball menu?", wordsOf(card));
          open('why', card);
        }}
      />
      {!isAd(card) && (
        <FeatureListItem
          title="Remind me later"
          iconUri="icons/bellHighlighted_h839km"
          onPress={() => {
            clicked('(KA) Clicked Remind me later on meatball menu', wordsOf(card));
            push('SetReminder');
          }}
        />
      )}
      <FeatureListItem
        title="Report"
        iconUri="icons/Travel_Map_Flag_by_Streamlinehqreport_n8ktqo"
        lastItem
        onPress={() => {
          clicked('(KA) Clicked Report On Meatball Menu', wordsOf(card));
          push('Report');
        }}
      />
    </Stack>
  );
}

interface ExplanationProps {
  icon?: ReactNode;
  title: string;
  picture: string;
  size: { width: number; height: number };
  text: string;
  onClose: () => void;
}

function Explanation({ icon, title, picture, size, text, onClose }: ExplanationProps) {
  const room = useRoomBelow(24);
  return (
    <Stack fill>
      <ScrollView
        tabIndex={0}
        alwaysBounceVertical={false}
        contentContainerStyle={{ flexGrow: 1, alignItems: 'center', justifyContent: 'space-evenly', gap: 16 }}
      >
        {icon}
        <Text preset="h3" role="heading" align="center">
          {title}
        </Text>
        <ProgressiveImage
          source={pictureAddress(`kivo-app/images/${picture}`)}
          contentFit="contain"
          style={size}
        />
        <Text color="secondary" align="center">
          {text}
        </Text>
      </ScrollView>
      <Stack pt="s4" pb={room}>
        <CustomButton label="Got it" onPress={onClose} />
      </Stack>
    </Stack>
  );
}

const WhyAmISeeingThis = ({ close }: BodyProps) => (
  <Explanation
    title="Why am I seeing this card?"
    picture="whyAmISeeingThis_nxemvt"
    size={{ width: 250, height: 200 }}
    text="Insights are made for you, from the transactions of the bank accounts that you linked with Kivo. We look at the patterns of your spending and your income, to tell you things in time."
    onClose={close}
  />
);

const reaction =
  (icon: IconName, title: string, picture: string, text: string, hasRing = false) =>
  ({ close }: BodyProps) => (
    <Explanation
      icon={
        <Stack size={hasRing ? 60 : 32} center radius="br100" border={hasRing ? 'grey60' : undefined}>
          <Icon name={icon} size={25} filled />
        </Stack>
      }
      title={title}
      picture={picture}
      size={{ width: 200, height: 150 }}
      text={text}
      onClose={close}
    />
  );

const sheets: Record<
  CardSheetName,
  { height: SnapPoint; label: string; Body: (props: BodyProps) => ReactNode }
> = {
  menu: { height: atLeast(260, '28%'), label: 'Card menu', Body: MeatballMenu },
  why: { height: atLeast(490, '60%'), label: 'Why am I seeing this card?', Body: WhyAmISeeingThis },
  liked: {
    height: atLeast(440, '60%'),
    label: 'Liked a card',
    Body: reaction(
      'thumbUp',
      'Liked a card',
      'likedCard_bbf4ga',
      'When you like a card, it helps us to show you more cards like this in future.',
    ),
  },
  disliked: {
    height: atLeast(440, '60%'),
    label: 'Disliked a card',
    Body: reaction(
      'thumbDown',
      'Disliked a card',
      'dislikeCard_fiaoc6.png',
      'When you tap on thumbs down, it tell us that card wasn’t helpful for you.',
    ),
  },
  bookmarked: {
    height: atLeast(460, '65%'),
    label: 'Bookmarked a card',
    Body: reaction(
      'bookmark',
      'Bookmarked a card',
      'bookmarkedConfimation.png',
      'Great! You can quick access the bookmarked cards on your feed.',
      true,
    ),
  },
};

interface CardSheetProps {
  name: CardSheetName;
  card: PrimaryCard;
  onClosed: () => void;
}

/** Opens as soon as it is rendered. */
export function CardSheet({ name, card, onClosed }: CardSheetProps) {
  const sheet = useRef<SheetHandle>(null);
  // Sheets are rendered outside of the card's screen, so their content can't read this context itself.
  const { open } = useCardHelpers();
  useEffect(() => sheet.current?.present(onClosed), []);
  const { height, label, Body } = sheets[name];
  return (
    <CustomBottomSheet bottomSheetModalRef={sheet} snapPoints={[height]} label={label}>
      <Body card={card} open={open} close={() => sheet.current?.dismiss()} />
    </CustomBottomSheet>
  );
}
