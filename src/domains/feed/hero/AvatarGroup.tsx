import { RowIcon } from '../../../components/image/RowIcon';
import { Stack } from '../../../components/ui/Stack';
import type { HeroLogo } from '../../../operations/feedAnswers';

const MOST = 4;
const OVERLAP = 20;

interface AvatarGroupProps {
  images: readonly HeroLogo[];
  cardId?: string;
}

/** Up to four logos, the first on top. */
export function AvatarGroup({ images, cardId }: AvatarGroupProps) {
  const size = images.length === 1 ? 85 : 50;
  return (
    <Stack row center style={{ flexGrow: 1 }}>
      {images.slice(0, MOST).map(({ merchantLogoId, secondaryCategoryLogoId }, place) => (
        <Stack
          key={`${cardId}-${place}`}
          size={size}
          radius="br100"
          background="white"
          style={{ overflow: 'hidden', zIndex: MOST - place, marginLeft: place && -OVERLAP }}
        >
          <RowIcon
            url={merchantLogoId ? `icons/merchants/${merchantLogoId}` : `icons/${secondaryCategoryLogoId}`}
            size={size}
          />
        </Stack>
      ))}
    </Stack>
  );
}
