import { type ComponentProps, useRef } from 'react';
import { CustomButton } from '../../components/button/CustomButton';
import { CarouselKivo } from '../../components/carousel/CarouselKivo';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import type { Color } from '../../constants/tokens';
import { useLater } from '../../hooks/useLater';
import { stores } from '../../stores/stores';
import { type CarouselName, useCarouselSeen } from './useCarouselSeen';

type CarouselProps = Omit<ComponentProps<typeof CarouselKivo>, 'onReachLastHandler' | 'noBottomButton'>;

interface FeatureIntroProps extends CarouselProps {
  name: CarouselName;
  /** The way on, from the last slide or past the rest. Where it says "unnoted" nobody remembers the intro yet. */
  onDone: (isAtEnd: boolean) => unknown;
  /** Hears each press that tells how far somebody is, before anything else happens. */
  onPress?: (isAtEnd: boolean) => void;
  /** Of several quick presses the last one counts, this much later. */
  settleMs?: number;
  /** In place of the arrow and "Skip". Whoever presses it has seen the intro, and stays. */
  button?: { label: string; onPress: (slide: number) => unknown };
  background?: Color;
}

/**
 * Introduces a feature before its first use, and notes that it was seen:
 *
 *     <FeatureIntro name="tax" data={taxDataCarousel} analyticsEventName="Taxes" onDone={openTaxes} />
 */
export function FeatureIntro(props: FeatureIntroProps) {
  const { name, onDone, onPress, settleMs, button, background = 'transparent', ...carousel } = props;
  const markSeen = useCarouselSeen();
  const { later } = useLater();
  const slide = useRef(1);
  const isTold = useRef(false);

  function tell() {
    isTold.current = true;
    void markSeen(name);
  }
  function note() {
    if (name !== 'budgetCarousel' && name !== 'feed-loader') stores.preference.addLocalFeatureExplored(name);
  }
  function goOn(isAtEnd: boolean, isSkipped = false) {
    onPress?.(isAtEnd);
    if (!isAtEnd || isSkipped) tell();
    if ((isAtEnd || isSkipped) && onDone(isAtEnd) === 'unnoted') return;
    // Whoever swiped to the last slide has pressed nothing before, and would see all of them at each visit.
    if (!isTold.current) tell();
    note();
  }

  return (
    <LayoutWrapper background={background}>
      <CarouselKivo
        {...carousel}
        noBottomButton={!!button}
        carouselNumberCallback={(number) => {
          slide.current = number;
          carousel.carouselNumberCallback?.(number);
        }}
        onReachLastHandler={(isAtEnd, isSkipped) => later(() => goOn(isAtEnd, isSkipped), settleMs)}
      />
      {!!button && (
        <StickyFooter noBorder>
          <CustomButton
            label={button.label}
            onPress={() => {
              goOn(false);
              return button.onPress(slide.current);
            }}
          />
        </StickyFooter>
      )}
    </LayoutWrapper>
  );
}
