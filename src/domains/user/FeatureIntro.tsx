import { type ComponentProps, useRef } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CarouselKivo } from '../../components/carousel/CarouselKivo';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Stack } from '../../components/ui/Stack';
import type { Color } from '../../constants/tokens';
import { useLater } from '../../hooks/useLater';
import { stores } from '../../stores/stores';
import { type CarouselName, useCarouselSeen } from './useCarouselSeen';

type CarouselProps = Omit<ComponentProps<typeof CarouselKivo>, 'onReachLastHandler' | 'noBottomButton'>;

interface FeatureIntroProps extends CarouselProps {
  name: CarouselName;
  /**
   * Called after the last slide, or when the user skips the rest. Returns "unnoted" if the intro doesn't count as seen
   * yet.
   */
  onDone: (isAtEnd: boolean) => unknown;
  /** Called before everything else when the user presses a button, for analytics. */
  onPress?: (isAtEnd: boolean) => void;
  /** Delays `onDone`, so that only the last of several quick presses counts. */
  settleMs?: number;
  /** Replaces the arrow and "Skip". Pressing it marks the intro as seen, but doesn't close it. */
  button?: { label: string; onPress: (slide: number) => unknown };
  background?: Color;
}

/**
 * Introduces a feature before its first use, and records that the user has seen the intro:
 *
 *     <FeatureIntro name="tax" data={taxDataCarousel} analyticsEventName="Taxes" onDone={openTaxes} />
 */
export function FeatureIntro(props: FeatureIntroProps) {
  const { name, onDone, onPress, settleMs, button, background = 'transparent', ...carousel } = props;
  const markSeen = useCarouselSeen();
  const { later } = useLater();
  const slide = useRef(1);
  const isReported = useRef(false);

  function reportSeen() {
    isReported.current = true;
    void markSeen(name);
  }
  function saveOnPhone() {
    if (name !== 'budgetCarousel' && name !== 'feed-loader') stores.preference.addLocalFeatureExplored(name);
  }
  function leaveIntro(isAtEnd: boolean, isSkipped = false) {
    onPress?.(isAtEnd);
    if (!isAtEnd || isSkipped) reportSeen();
    if ((isAtEnd || isSkipped) && onDone(isAtEnd) === 'unnoted') return;
    // Users who swiped to the last slide have pressed nothing yet. Without this they would see the intro at each visit.
    if (!isReported.current) reportSeen();
    saveOnPhone();
  }

  return (
    <LayoutWrapper background={background}>
      {/* The slides already leave room for a footer. Above the button they would leave it a second time, which takes
          the space of the picture on small phones. */}
      <Stack pin="all">
        <CarouselKivo
          {...carousel}
          noBottomButton={!!button}
          carouselNumberCallback={(number) => {
            slide.current = number;
            carousel.carouselNumberCallback?.(number);
          }}
          onReachLastHandler={(isAtEnd, isSkipped) => later(() => leaveIntro(isAtEnd, isSkipped), settleMs)}
        />
      </Stack>
      {!!button && (
        <StickyFooter noBorder>
          <CustomButton
            label={button.label}
            onPress={() => {
              leaveIntro(false);
              return button.onPress(slide.current);
            }}
          />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
