import { RowIcon } from '../../../components/image/RowIcon';
import { Stack } from '../../../components/ui/Stack';
import type { HeroLogo } from '../../../operations/feedResponses';

const MAX_LOGOS = 4;
const OVERLAP = 20;

interface AvatarGroupProps {
  images: readonly HeroLogo[];
  cardId?: string;
}

export function AvatarGroup({ images, cardId }: AvatarGroupProps) {
  const size = images.length === 1 ? 85 : 50;
  return (
    <Stack row center style={{ flexGrow: 1 }}>
      {images.slice(0, MAX_LOGOS).map(({ merchantLogoId, secondaryCategoryLogoId }, index) => (
        <Stack
          key={`${cardId}-${index}`}
          size={size}
          radius="br100"
          background="white"
          style={{ overflow: 'hidden', zIndex: MAX_LOGOS - index, marginLeft: index && -OVERLAP }}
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
