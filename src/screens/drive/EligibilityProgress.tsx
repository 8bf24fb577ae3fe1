import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Divider } from '../../components/layout/Divider';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

interface EligibilityProgressProps {
  progressPercentage?: number;
  onInfoIconPressed: () => void;
}

/** Above this percentage the car is shown at the end of the track, so that it doesn't stick out. */
const MAX_PERCENT = 80;
const END_PERCENT = 87;

export function EligibilityProgress({ progressPercentage = 0, onInfoIconPressed }: EligibilityProgressProps) {
  const thumb = progressPercentage > MAX_PERCENT ? END_PERCENT : progressPercentage;
  return (
    <Stack>
      <Stack row align="center" gap="s2">
        <Text role="heading" preset="heading">
          Eligibility progress
        </Text>
        <Press label="How to get eligible" onPress={onInfoIconPressed} center size={32}>
          <RenderIcon url="icons/info.png" size={18} />
        </Press>
      </Stack>
      <Text color="secondary">Once you complete, you may be eligible for a discount</Text>
      <Stack
        mt={68}
        role="progressbar"
        aria-label="Eligibility progress"
        aria-valuenow={progressPercentage}
        aria-valuemin={0}
        aria-valuemax={100}
      >
        <Stack width={45} align="center" style={{ position: 'absolute', bottom: 0, left: `${thumb}%` }}>
          <Stack px={6} radius="br10" background="black">
            <Text preset="small" color="white">{`${progressPercentage}%`}</Text>
          </Stack>
          <CustomImage
            source={pictureAddress('kivo-app/images/carthumb.svg')}
            style={{ width: 45, height: 40 }}
          />
        </Stack>
        <Stack height={5} radius="br100" background="#D2E9FF" style={{ overflow: 'hidden' }}>
          <Stack height={5} radius="br100" background="#298FF6" width={`${progressPercentage}%`} />
        </Stack>
      </Stack>
      <Stack row justify="between" mt="s2">
        <Text preset="small">0%</Text>
        <Text preset="small">100%</Text>
      </Stack>
      <Divider />
    </Stack>
  );
}
