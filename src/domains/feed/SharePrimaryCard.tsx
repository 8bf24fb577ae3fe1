import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { StillCharts } from '../../components/charts/stillCharts';
import { Divider } from '../../components/layout/Divider';
import { Shareable, shareView } from '../../components/share/Shareable';
import { Stack } from '../../components/ui/Stack';
import type { PrimaryCard } from '../../operations/feedAnswers';
import { screenWidth } from '../../platform/screen';
import { CardHead } from './CardHead';
import { DescriptionText } from './DescriptionText';
import { GetPrimaryCardHero } from './hero/GetPrimaryCardHero';

/** Its pictures are known by now; they still fade in. */
const DRAWN_MS = 900;

/** Nobody has to fit it on this phone's screen. */
const NARROWEST = 350;

interface ShareCopyProps {
  card: PrimaryCard;
  onDone: () => void;
}

/** A copy of a card beside the screen, without what only its owner needs. It is drawn, shared and gone. */
export function SharePrimaryCard({ card, onDone }: ShareCopyProps) {
  const copy = useRef<View>(null);
  useEffect(() => {
    const timer = setTimeout(async () => {
      await shareView(copy.current, { name: 'insight' });
      onDone();
    }, DRAWN_MS);
    return () => clearTimeout(timer);
  }, []);
  const width = Math.max(NARROWEST, screenWidth * 0.9);
  return (
    <Stack
      aria-hidden
      style={{ position: 'absolute', top: 0, left: -width - 100, width, pointerEvents: 'none' }}
    >
      {/* The corners show what is behind the card: on phones that is nothing, which a JPEG makes black. */}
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
