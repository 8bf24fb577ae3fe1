/*
 * Lists the factors behind a driving score as accordions, with the driver's own band beside the
 * title and a tip inside. The texts come from `scoreFactorsData`, while the bands come from the
 * route's `scoreDetails`. One ratings object feeds both the chips and the opening event, so
 * without it the list still renders but no event goes out.
 */
import { useEffect } from 'react';
import { RichAccordion } from '../../components/accordion/RichAccordion';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { type ScoreFactor, scoreFactorsData } from '../../domains/drive/scoreFactorsData';
import { useParams } from '../../hooks/useParams';
import type { DriverMetrics } from '../../operations/driveResponses';
import { opened } from '../../telemetry/events';
import { BandChip } from './BandChip';

/**
 * Merges this route into the shared `ScreenParams`. The key has to equal the name given to
 * `useParams` below.
 */
declare module '../../constants/routes' {
  interface ScreenParams {
    KivoDriveScoreFactors: { scoreDetails: DriverMetrics };
  }
}

const Tip = ({ tip }: Pick<ScoreFactor, 'tip'>) => (
  <Stack row gap="s3" p="s4" mb="s4" radius="br30" background="rgba(240, 253, 250, 1)">
    <RenderIcon url="images/lightBulb.png" size={20} />
    <Text preset="small" color="green20" shrink>
      {tip}
    </Text>
  </Stack>
);

export function KivoDriveScoreFactors() {
  const { scoreDetails } = useParams<'KivoDriveScoreFactors'>();
  const ratings = scoreDetails?.eventRating;

  // Depends on the identity of `ratings`, so a new object with equal values would send the event
  // again.
  useEffect(() => {
    if (!ratings) return;
    // Two ratings go out under shorter names and the rest keep their own: `{ rapidAcceleration:
    // 'A', overSpeeding: 'B', x: 'C' }` is sent as `{ acceleration: 'A', speeding: 'B', x: 'C' }`.
    const { rapidAcceleration: acceleration, overSpeeding: speeding, ...others } = ratings;
    opened('(KA) Opened Score Factors Screen', { acceleration, speeding, ...others });
  }, [ratings]);

  // A factor's `id` is also the key into `ratings`, so the ids must match the field names there. A
  // factor without a rating passes `undefined` to its chip.
  return (
    <LayoutWrapper title="Score factors" withSafeView withScroll>
      <PageHeading title="Score factors" subTitle="These factors are used to calculate your driving score" />
      <Container>
        {scoreFactorsData.map(({ id, title, subtitle, iconUri, tip }, index) => (
          <RichAccordion
            key={id}
            fromZendrive
            title={title}
            subTitle={subtitle}
            maxSubTitleLines={4}
            iconUri={iconUri}
            iconSize={24}
            hideLineIfExpanded
            initialExpanded={index === 0}
            titleSuffixComponent={<BandChip band={ratings?.[id]} />}
          >
            <Tip tip={tip} />
          </RichAccordion>
        ))}
      </Container>
    </LayoutWrapper>
  );
}
