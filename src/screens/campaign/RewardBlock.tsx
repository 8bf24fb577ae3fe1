import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Stack } from '../../components/ui/Stack';
import { screenWidth } from '../../platform/screen';
import { campaign } from './colors';
import { bigPicture } from './stickers';

interface RewardBlockProps {
  /** The kind of the sticker, such as "BAT". */
  status: string;
  lock?: boolean;
  scrWidth?: number;
}

export function RewardBlock({ status, lock = false, scrWidth = screenWidth }: RewardBlockProps) {
  const side = scrWidth * 0.7;
  const picture = bigPicture(status, lock, scrWidth * (lock ? 0.4 : 0.3));
  return (
    <Stack center size={side} style={{ alignSelf: 'center' }}>
      <CustomImage
        source={pictureAddress('kivo-app/icons/backCompSticker.png')}
        contentFit="cover"
        style={{ position: 'absolute', top: -2, left: 2, width: side, height: side }}
      />
      <Stack
        center
        size={scrWidth * 0.4}
        radius="br100"
        background={campaign.lavender}
        style={!lock && { borderWidth: 8, borderColor: campaign.purple }}
      >
        {picture && (
          <CustomImage
            source={pictureAddress(`kivo-app/${picture.url}`)}
            style={{ width: picture.width, height: picture.height }}
          />
        )}
      </Stack>
    </Stack>
  );
}
