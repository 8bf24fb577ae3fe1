import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { Hint } from '../../components/ui/Hint';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { BoostOffer } from '../../operations/rewardResponses';

export const StepsTracker = ({ done, of }: { done: number; of: number }) => (
  <Stack fill gap="s2">
    <Stack row gap="s1">
      {Array.from({ length: of }, (_, step) => (
        <Stack key={step} fill height={4} radius="br10" background={step < done ? 'primary' : 'grey50'} />
      ))}
    </Stack>
    <Text preset="small">{`${done}/${of} completed`}</Text>
  </Stack>
);

function MegaBoostProgress({ boost }: { boost: BoostOffer }) {
  const { currentStreak = 0, maxStreakRequired = 0, megaBoostInfo } = boost;
  return (
    <Stack gap="s3">
      <Stack row align="center" gap="s1">
        <Text preset="body semiBold">Mega boost</Text>
        {!!megaBoostInfo && <Hint label="About Mega boosts" message={megaBoostInfo} />}
      </Stack>
      <Stack row gap="s4" width="95%">
        <StepsTracker done={currentStreak} of={maxStreakRequired} />
        <Text preset="heading">2x</Text>
      </Stack>
    </Stack>
  );
}

const MegaBoostFailed = () => (
  <Stack row align="center" gap="s4" p="s4" radius="br40" background="#FEF2F2">
    <CustomImage source={pictureAddress('kivo-app/icons/Group_2640.png')} style={{ width: 70, height: 70 }} />
    <Stack fill gap="s1">
      <Text preset="heading">
        {'Mega boost '}
        <Text preset="heading" color="red30">
          failed
        </Text>
      </Text>
      <Text preset="xsmall" color="grey20">
        It seems like you have not completed the consecutive tasks
      </Text>
    </Stack>
  </Stack>
);

interface MegaBoostProps {
  state?: 'progress' | 'failed';
  data: BoostOffer;
}

/** The user's progress in a Mega boost, which requires the same action several times in a row. */
export function MegaBoost({ state, data }: MegaBoostProps) {
  if (state === 'failed') return <MegaBoostFailed />;
  return state === 'progress' ? <MegaBoostProgress boost={data} /> : null;
}
