import { type Color, faces } from '../../constants/tokens';
import type { BannerCard } from '../../operations/walletResponses';
import { screenWidth } from '../../platform/screen';
import { CustomImage } from '../image/CustomImage';
import { pictureAddress } from '../image/pictureAddress';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface SwipeDeckCardProps<T> {
  card: T;
  onPress: (card: T) => unknown;
}

/** Fits two lines in full size or three smaller ones, so that a long title isn't cut off on small phones. */
const TITLE_HEIGHT = 52;

export function SwipeDeckCard<T extends Omit<BannerCard, 'deepLink'>>({
  card,
  onPress,
}: SwipeDeckCardProps<T>) {
  return (
    <Stack
      row
      width={screenWidth * 0.85}
      height={146}
      radius="br40"
      background={card.primaryColor as Color}
      style={{ overflow: 'hidden' }}
    >
      <Stack
        width="60%"
        justify="between"
        align="start"
        px="s4"
        py="s3"
        background={card.primaryCardBackground as Color}
      >
        <Text
          preset="small"
          color={card.descriptionColor as Color}
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.75}
        >
          {card.description}
        </Text>
        <Text
          preset="heading"
          color={card.titleColor as Color}
          numberOfLines={3}
          adjustsFontSizeToFit
          minimumFontScale={0.65}
          style={{ maxHeight: TITLE_HEIGHT }}
        >
          {card.title}
        </Text>
        <Press
          onPress={() => onPress(card)}
          radius="br100"
          px="s4"
          py="s2"
          background={card.buttonColor as Color}
          style={{ maxWidth: '100%' }}
        >
          <Text
            color={card.buttonTextColor as Color}
            numberOfLines={1}
            adjustsFontSizeToFit
            minimumFontScale={0.75}
            style={{ fontSize: 12, lineHeight: 16, fontFamily: faces.displayMedium }}
          >
            {card.linkText}
          </Text>
        </Press>
      </Stack>
      <Stack width="40%" background={card.secondaryCardBackground as Color}>
        <CustomImage
          source={pictureAddress(`kivo-app/banners/${card.imageId}`)}
          contentFit="cover"
          style={{ width: '100%', height: '100%' }}
        />
      </Stack>
    </Stack>
  );
}
