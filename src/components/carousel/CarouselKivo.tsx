import { memo, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { screenHeight } from '../../platform/screen';
import { RoundedButton } from '../button/RoundedButton';
import { BackButton } from '../layout/BackButton';
import { HeaderRight } from '../layout/HeaderRight';
import { StickyFooter } from '../layout/StickyFooter';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { CarouselDots } from './CarouselDots';
import { CarouselItem } from './CarouselItem';
import { type PaletteFlags, paletteOf } from './palettes';
import { DOTS_BOTTOM, NO_DOTS_BELOW } from './slideLayout';
import type { CarouselSlide } from './slides/slide';
import { type CarouselCallbacks, useCarousel } from './useCarousel';

interface CarouselKivoProps extends CarouselCallbacks, PaletteFlags {
  data: readonly CarouselSlide[];
  /** For screens with their own footer. */
  noBottomButton?: boolean;
  hideBackAndShowIcons?: boolean;
  imageScaleFactor?: number;
  /** Replaces the action of the back button. */
  onBackPress?: () => unknown;
}

function TopControls({ onBackPress }: Pick<CarouselKivoProps, 'onBackPress'>) {
  const { top } = useSafeAreaInsets();
  const below = Platform.select({ ios: 45, android: top || 60, default: 16 });
  return (
    <Stack row justify="between" pin="top" style={{ top: below, pointerEvents: 'box-none' }}>
      <BackButton isKivoCarousel iconBackgroundColor="white" color="black" onPress={onBackPress} />
      <HeaderRight isKivoCarousel iconBackgroundColor="white" />
    </Stack>
  );
}

export const CarouselKivo = memo(function CarouselKivo({
  data,
  noBottomButton = false,
  hideBackAndShowIcons = false,
  imageScaleFactor,
  onBackPress,
  ...props
}: CarouselKivoProps) {
  const { index, isLast, scrollX, listProps, next, skip } = useCarousel(data.length, props);
  const palette = paletteOf(props);
  const [area, setArea] = useState(screenHeight);
  const furthest = useRef(0);
  furthest.current = Math.max(furthest.current, index);
  return (
    <Stack fill>
      <Stack pin="all" onLayout={({ nativeEvent }) => setArea(nativeEvent.layout.height)}>
        <Animated.ScrollView
          {...listProps}
          horizontal
          pagingEnabled
          bounces={false}
          overScrollMode="never"
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={36}
          aria-label="Slides"
          tabIndex={0}
        >
          {data.map((item, slideIndex) => (
            <CarouselItem
              key={item.id}
              item={item}
              index={slideIndex}
              scrollX={scrollX}
              palette={palette}
              area={area}
              isLanding={props.authScreen && slideIndex === 0}
              withPicture={slideIndex <= furthest.current + 1}
              imageScaleFactor={imageScaleFactor}
              roomBelow={noBottomButton && data.length === 1 ? NO_DOTS_BELOW : undefined}
            />
          ))}
        </Animated.ScrollView>
        {data.length > 1 && (
          <Stack pin="bottom" align="center" style={{ bottom: DOTS_BOTTOM, pointerEvents: 'none' }}>
            <CarouselDots data={data} scrollX={scrollX} />
          </Stack>
        )}
      </Stack>
      {!hideBackAndShowIcons && <TopControls onBackPress={onBackPress} />}
      {!noBottomButton && (
        <StickyFooter noBorder>
          <Stack row align="center" justify="between">
            <Stack ml="s2">
              {!isLast && (
                <Press onPress={skip} py="s3">
                  <Text preset="body medium">Skip</Text>
                </Press>
              )}
            </Stack>
            <Stack mr="s2">
              <RoundedButton
                accessibilityLabel={isLast ? 'Continue' : 'Next'}
                glyph="chevRight"
                iconSize={20}
                tintColor="white"
                backgroundColor="black"
                p="s4"
                onPress={next}
              />
            </Stack>
          </Stack>
        </StickyFooter>
      )}
    </Stack>
  );
});
