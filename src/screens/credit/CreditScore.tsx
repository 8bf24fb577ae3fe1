import { useState } from 'react';
import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { CustomButton } from '../../components/button/CustomButton';
import { GaugeMeter } from '../../components/charts/GaugeMeter';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { showToast } from '../../components/toast/showToast';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useLater } from '../../hooks/useLater';
import { screenWidth } from '../../platform/screen';
import { services } from '../../services/services';
import { report } from '../../telemetry/events';
import { sleep } from '../../utils/records';

/** The end of the gauge, a little above the best possible score. */
export const FULL_SCORE = 900;
/** The button stays busy for at least this long, so that users notice a retry that fails at once. */
const MIN_BUSY_MS = 400;

const ERROR = pictureAddress('kivo-app/images/credit-score-error');
const TOO_LITTLE = pictureAddress('kivo-app/images/credit-score-na');

interface CreditScoreProps {
  score: number;
  status?: string;
  isLoading: boolean;
  /** Resolves with `false` if the request failed. */
  onRetry: () => Promise<boolean>;
}

function TryAgain({ onRetry }: Pick<CreditScoreProps, 'onRetry'>) {
  const [isRetrying, setIsRetrying] = useState(false);
  const { later } = useLater();
  async function retry() {
    setIsRetrying(true);
    const action = '(KA) Clicked Try Again on Unable to Fetch Credit Score on Monitor Credit Home ';
    report('clicked', action);
    const isLoaded = await onRetry();
    await sleep(MIN_BUSY_MS);
    setIsRetrying(false);
    // If a score has loaded, this component is unmounted and `later` does nothing.
    const message = isLoaded
      ? 'The credit bureau still has no score for you. Please try again later.'
      : 'We still couldn’t load your credit score.';
    later(() => showToast({ type: 'error', message }));
  }
  return (
    <CustomButton label="Try again" height={44} size="small" mt="s4" loading={isRetrying} onPress={retry} />
  );
}

function trackProgress() {
  report('clicked', '(KA) Clicked Track Progress');
  services.nav.push('PostAuth', { screen: 'CreditProgress' });
}

export function CreditScore({ score, status, isLoading, onRetry }: CreditScoreProps) {
  if (isLoading)
    return (
      <Stack center height={screenWidth * 0.6 + 127}>
        <LottieAnimation name="credit-monitor-loading.json" width={187.2} height={189.6} />
        <Text>Looking for your credit score</Text>
      </Stack>
    );
  if (!status)
    return (
      <Stack align="center" py="s4">
        <CustomImage source={ERROR} style={{ width: 196, height: 195 }} />
        <Text role="alert" mt="s4">
          Not able to fetch data
        </Text>
        <TryAgain onRetry={onRetry} />
      </Stack>
    );
  if (status === 'NA')
    return (
      <Stack align="center" py="s4">
        <CustomImage source={TOO_LITTLE} style={{ width: 181, height: 168 }} />
        {!!score && <Text preset="large">{score}</Text>}
        <Text align="center" mt="s4">
          You don’t have sufficient data for a credit score
        </Text>
        <TryAgain onRetry={onRetry} />
      </Stack>
    );
  return (
    <Stack align="center" pt="s6" pb="s4">
      <GaugeMeter value={score / FULL_SCORE} label={`${score} of ${FULL_SCORE}`} />
      <Stack align="center" style={{ marginTop: -60 }}>
        {!!score && <Text preset="semiLarge">{score}</Text>}
        <Text align="center">Your credit score is {status.toLowerCase()}!</Text>
        <Stack width="48%" mt="s4" style={{ minWidth: 170 }}>
          <CustomButton label="Track progress" onPress={trackProgress} />
        </Stack>
      </Stack>
    </Stack>
  );
}
