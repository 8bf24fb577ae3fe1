import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';

export const imageOf = (imageKey?: string) => imageKey && pictureAddress(`kivo-app/images/${imageKey}`);
const EXPIRED = pictureAddress('kivo-app/images/Group_2600.png');

interface CashBoostImageProps {
  size: number;
  url?: string;
  /** In lower case. */
  status?: string;
  shadow?: boolean;
  isDetail?: boolean;
  isHistory?: boolean;
}

/** The round picture of a boost, blurred while the boost is locked. */
export function CashBoostImage(props: CashBoostImageProps) {
  const { size, url, status = 'locked', shadow = true, isDetail = false, isHistory = false } = props;
  const source = status === 'expired' ? EXPIRED : url;
  const isLocked = status === 'locked' && !isHistory;
  const glow = status === 'unlocked' || isHistory ? 'rgba(108, 77, 202, 0.25)' : 'rgba(0, 0, 0, 0.1)';
  return (
    <Stack
      size={size}
      center
      radius="br100"
      // The pictures of boosts are round themselves: a grey background would look like a second border.
      background={source ? 'white' : 'grey60'}
      style={{ boxShadow: shadow ? `1px 15px 14px ${glow}` : undefined }}
    >
      <Stack
        size={size}
        radius={size / 2}
        style={{ overflow: 'hidden', borderWidth: 2, borderColor: '#FFFFFF' }}
      >
        {!!source && (
          <CustomImage
            source={source}
            contentFit="cover"
            blurRadius={isLocked ? 50 : 0}
            style={{ flex: 1 }}
          />
        )}
      </Stack>
      {isLocked && (
        <Stack pin="all" center>
          <RenderIcon url="icons/lockIcon.png" size={isDetail ? 35 : 24} />
        </Stack>
      )}
    </Stack>
  );
}
