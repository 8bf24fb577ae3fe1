/*
 * Shows the outcome of a score simulation as a colored banner, with a tip below it if there is
 * one. The sign of the difference picks the banner's colors, icon and wording, and also which tip
 * goes with it.
 */
import { RenderIcon } from '../../components/image/RenderIcon';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { SimulationTip } from '../../operations/creditResponses';
import { counted } from '../../utils/texts';

/** Renders nothing if the score stays the same. */
export function SimulationResult({ difference, tip = {} }: { difference: number; tip?: SimulationTip }) {
  if (!difference) return null;
  const isDrop = difference < 0;
  // `||` skips empty texts as well as missing ones. For a difference of -7 `score_decrease` is
  // tried first, then `cant_simulate`, and without either the tips block is left out.
  const advice = (isDrop ? tip.score_decrease : tip.score_increase) || tip.cant_simulate;
  return (
    <>
      <Stack
        row
        align="center"
        gap="s2"
        mt="s4"
        p="s4"
        radius="br30"
        background={isDrop ? 'red80' : '#F0FDF4'}
        role="status"
      >
        <RenderIcon url={isDrop ? 'icons/down-trend' : 'icons/up_trend_arrow'} size={24} />
        <Text shrink>
          {isDrop ? 'Will drop ' : 'Will increase '}
          <Text preset="semiBold" color={isDrop ? 'red30' : '#73C496'}>
            {counted(difference, 'point')}
          </Text>
          {' after taking the loan'}
        </Text>
      </Stack>
      {!!advice && (
        <Stack mt="s4">
          <Text preset="h4" role="heading" mb="s1">
            Tips
          </Text>
          <Text color="secondary">{advice}</Text>
        </Stack>
      )}
    </>
  );
}
