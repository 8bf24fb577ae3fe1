import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { StillCharts } from '../../components/charts/stillCharts';
import { Divider } from '../../components/layout/Divider';
import { Shareable, shareView } from '../../components/share/Shareable';
import { Stack } from '../../components/ui/Stack';
import type { PrimaryCard } from '../../operations/feedResponses';
import { screenWidth } from '../../platform/screen';
import { CardHead } from './CardHead';
import { DescriptionText } from './DescriptionText';
import { GetPrimaryCardHero } from './hero/GetPrimaryCardHero';

/** The pictures are already cached, but still fade in. */
const RENDER_MS = 900;

/** The copy is outside of the screen, so it can be wider than that. */
const MIN_WIDTH = 350;

interface ShareCopyProps {
  card: PrimaryCard;
  onDone: () => void;
}

/** Renders a copy of the card next to the screen, without buttons and notes, shares a picture of it and then closes. */
export function SharePrimaryCard({ card, onDone }: ShareCopyProps) {
  const copy = useRef<View>(null);
  useEffect(() => {
    const timer = setTimeout(async () => {
      await shareView(copy.current, { name: 'insight' });
      onDone();
    }, RENDER_MS);
    return () => clearTimeout(timer);
  }, []);
  const width = Math.max(MIN_WIDTH, screenWidth * 0.9);
  return (
    <Stack
      aria-hidden
      style={{ position: 'absolute', top: 0, left: -width - 100, width, pointerEvents: 'none' }}
    >
      {/* The card has round corners. Without a background they would be black in a JPEG. */}
      <Shareable ref={copy} background="white">
        <Stack border="grey60" radius="br40">
          <StillCharts value>
            <CardHead card={card} date={card.updatedAt} />
            <Divider noMargin />
            <GetPrimaryCardHero card={card} />
            <Divider noMargin />
            <Stack p="s4">
              <DescriptionText descriptionHTML={card.generatedComment} />
            </Stack>
          </StillCharts>
        </Stack>
      </Shareable>
    </Stack>
  );
}
