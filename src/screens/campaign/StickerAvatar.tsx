import { Icon } from '../../components/icons/Icon';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenWidth } from '../../platform/screen';
import { campaign } from './colors';
import { nameOf, type Sticker, stateOf } from './stickers';

interface StickerAvatarProps {
  data: Sticker;
  onPressSticker: (sticker: Sticker) => unknown;
  /** Set on the screen for a new sticker: shows a tick instead of the count, and no name. */
  hoorayScreen?: boolean;
}

/** Five stickers fit side by side, also on small phones. */
const SIZE = Math.min(54, Math.round(screenWidth * 0.14));
const DOT = 16;

function Dot({ data, hoorayScreen }: Pick<StickerAvatarProps, 'data' | 'hoorayScreen'>) {
  const isLocked = stateOf(data) === 'locked';
  const isBelow = isLocked || hoorayScreen;
  const position = isBelow
    ? { bottom: -DOT / 2, left: (SIZE - DOT) / 2 }
    : { top: (SIZE - DOT) / 2, right: -DOT / 2 };
  return (
    <Stack
      center
      height={DOT}
      radius="br100"
      background={campaign.purple}
      style={{ position: 'absolute', minWidth: DOT, ...position }}
    >
      {isLocked ? (
        <RenderIcon url="icons/locked.png" size={10} />
      ) : hoorayScreen ? (
        <Icon name="checkmark" size={10} color="white" />
      ) : (
        <Text preset="xxsmall semiBold" color="white" px="s1" style={{ lineHeight: DOT }}>
          {data.count}
        </Text>
      )}
    </Stack>
  );
}

/** Only locked stickers react to taps, because a tap explains how to unlock them. */
export function StickerAvatar({ data, onPressSticker, hoorayScreen }: StickerAvatarProps) {
  const state = stateOf(data);
  const name = nameOf(data.name);
  const label = {
    missing: `${name}, not earned yet`,
    locked: `${name}, locked`,
    unlocked: `${name}, ${data.count}`,
  }[state];
  const badge = (
    <Stack align="center" gap="s1" style={{ opacity: state === 'missing' ? 0.3 : 1 }}>
      <Stack
        center
        size={SIZE}
        radius="br100"
        background={campaign.lavender}
        style={{ borderWidth: 2, borderColor: campaign.purple }}
      >
        <CustomImage
          source={pictureAddress(`kivo-app/${data.url}`)}
          style={{ width: SIZE * 0.74, height: SIZE * 0.63 }}
        />
      </Stack>
      {state !== 'missing' && (
        <Stack style={{ position: 'absolute', top: 0, width: SIZE, height: SIZE }}>
          <Dot data={data} hoorayScreen={hoorayScreen} />
        </Stack>
      )}
      {!hoorayScreen && (
        <Text preset="xsmall medium" mt="s1">
          {name}
        </Text>
      )}
    </Stack>
  );
  if (state !== 'locked') {
    return (
      <Stack role="img" aria-label={label}>
        {badge}
      </Stack>
    );
  }
  return (
    <Press label={label} onPress={() => onPressSticker(data)}>
      {badge}
    </Press>
  );
}
