import { useRef, useState } from 'react';
import { ScrollView, type ViewStyle } from 'react-native';
import { SwipeDeckCard } from '../../components/carousel/SwipeDeckCard';
import { useScrollEnd } from '../../components/layout/useScrollEnd';
import { Stack } from '../../components/ui/Stack';
import { spacing } from '../../constants/tokens';
import type { BannerCard } from '../../operations/walletResponses';
import { screenWidth } from '../../platform/screen';
import { PushEvent } from '../../telemetry/PushEvent';
import { useBannerPress } from './useBannerPress';

const GAP = spacing.s3;
const MARGIN = spacing.s4;
const MAX_DOTS = 5;

/** Without this, browsers snap the banners to the very edge of the screen. */
const snapping = { scrollPaddingLeft: MARGIN } as ViewStyle;

function Dots({ count, page }: { count: number; page: number }) {
  const shown = Math.min(count, MAX_DOTS);
  const first = Math.min(Math.max(0, page - Math.floor(shown / 2)), count - shown);
  return (
    <Stack row center gap="s2" mt="s4" aria-hidden>
      {Array.from({ length: shown }, (_, index) => (
        <Stack
          key={index}
          size={8}
          radius="br100"
          background={first + index === page ? 'grey20' : 'grey50'}
        />
      ))}
    </Stack>
  );
}

const report = (category: 'viewed' | 'swiped', action: `(KA) ${string}`, additionalData: object) =>
  PushEvent({ category, action, label: action, additionalData: { ...additionalData } });

interface SwipeCarouselProps {
  data: readonly BannerCard[];
  /** Called for banners about a payment: they open a sheet on Home instead of a screen. */
  onPaymentLink: (link: string) => void;
}

export function SwipeCarousel({ data, onPaymentLink }: SwipeCarouselProps) {
  const [page, setPage] = useState(0);
  const offset = useRef(0);
  const press = useBannerPress(onPaymentLink);
  const isAlone = data.length === 1;
  const width = screenWidth * (isAlone ? 0.97 : 0.88);

  const scrollEndProps = useScrollEnd(() => {
    const next = Math.min(Math.round(offset.current / (width + GAP)), data.length - 1);
    if (next === page) return;
    setPage(next);
    report('viewed', '(KA) Viewed Banner On Kivo Home', { position: next + 1 });
    report('swiped', '(KA) Swiped Banner On Kivo Home', { direction: page > next ? 'left' : 'right' });
  });

  return (
    <Stack>
      <ScrollView
        {...scrollEndProps}
        horizontal
        // Phones snap at the interval, browsers at the edges of the banners.
        pagingEnabled
        snapToInterval={width + GAP}
        decelerationRate="fast"
        scrollEnabled={!isAlone}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={(event) => {
          offset.current = event.nativeEvent.contentOffset.x;
          scrollEndProps.onScroll?.(event);
        }}
        aria-label="Offers"
        tabIndex={isAlone ? undefined : 0}
        style={snapping}
        contentContainerStyle={{ gap: GAP, paddingHorizontal: isAlone ? (screenWidth - width) / 2 : MARGIN }}
      >
        {data.map((card, index) => (
          <Stack key={`Card_${card._id}`} width={width} align={isAlone ? 'center' : 'start'}>
            <SwipeDeckCard card={card} onPress={() => press(card, index)} />
          </Stack>
        ))}
      </ScrollView>
      {!isAlone && <Dots count={data.length} page={page} />}
    </Stack>
  );
}
