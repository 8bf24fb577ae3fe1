import { LottieAnimation } from '../../components/animation/LottieAnimation';
import { CustomButton } from '../../components/button/CustomButton';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { LoadFailed } from '../../components/status/LoadFailed';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { screenHeight, screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { inDollars } from '../../utils/money';
import { AnimateIn } from './AnimateIn';
import { CalculatingErrorStatePFM } from './CalculatingErrorStatePFM';
import { MissingDataSheets } from './MissingDataSheets';
import type { PfmOnboardingStep } from './pfmOnboardingSteps';
import { ScrollingTransactions } from './ScrollingTransactions';
import { useSetUp } from './useSetUp';

const PHASES = [1, 2, 3] as const;

const Phases = ({ current }: { current: number }) => (
  <Stack
    row
    gap="s2"
    px="s4"
    mb="s4"
    role="progressbar"
    aria-label="Budget set-up"
    aria-valuenow={current}
    aria-valuemax={5}
  >
    {PHASES.map((phase) => (
      <Stack
        key={phase}
        fill
        height={4}
        radius="br100"
        background={phase < current ? 'black' : phase === current ? 'grey40' : 'grey60'}
      />
    ))}
  </Stack>
);

function Background({ bgImage }: PfmOnboardingStep) {
  if (!bgImage) return null;
  const [name, ratio] = bgImage;
  return (
    <Stack pin="top" align="center" style={{ pointerEvents: 'none' }}>
      <CustomImage
        source={pictureAddress(`kivo-app/images/${name}`)}
        style={{ width: screenWidth, height: screenWidth * ratio, borderRadius: 25 }}
      />
    </Stack>
  );
}

/** Animations are smaller on low screens, to leave room for the text below them. */
const animationWidth = Math.min(screenWidth, screenHeight - 300);

type SceneProps = Pick<ReturnType<typeof useSetUp>, 'step' | 'projections'>;

/** The animation of a step, with its amount or its transactions. */
function Scene({ step, projections }: SceneProps) {
  const { lottie, lottieScale = 1, lottieMarginTop, loop, info, amount, transactions } = step;
  const width = animationWidth * lottieScale;
  const entries = transactions && projections?.[transactions];
  return (
    <Stack align="center">
      {!!lottie && (
        <Stack center style={{ marginTop: lottieMarginTop, pointerEvents: 'none' }}>
          <LottieAnimation name={lottie} loop={!!loop} width={width} height={(width * 400) / 390} />
          {!!amount && (
            <Stack pin="all" center>
              <AnimateIn ms={1500}>
                <Stack px="s5" radius="br100" background="white" shadow="sh20">
                  <Text preset="semiLarge" numberOfLines={1}>
                    {inDollars(Math.abs(projections?.[amount] ?? 0))}
                  </Text>
                </Stack>
              </AnimateIn>
            </Stack>
          )}
        </Stack>
      )}
      {!!info && (
        <Text color="grey10" align="center" px="s8">
          {info}
        </Text>
      )}
      {!!entries?.length && (
        // Cuts off the transactions at the edge of the background, so that they don't move across the title.
        <Stack pt="s4" style={{ overflow: 'hidden' }}>
          <AnimateIn ms={2000} from={-300}>
            <ScrollingTransactions transactions={entries} />
          </AnimateIn>
        </Stack>
      )}
    </Stack>
  );
}

/** The set-up of the budget. It presents the user's income and expenses in animated steps and then opens the budget. */
export default function PFMOnboarding() {
  const { nav } = useServices();
  const { step, isChanging, next, projections, isWithoutIncome, retry, missingData } = useSetUp();
  const isLast = step.step === 5;

  function press() {
    if (step.nextEvent) clicked(step.nextEvent);
    if (!isLast) return next();
    nav.push('PostAuth', { screen: 'PfmHome', params: { fromOnboarding: true } });
  }

  const body = isWithoutIncome ? (
    <CalculatingErrorStatePFM />
  ) : retry ? (
    <LoadFailed message="Your transactions didn’t load." onRetry={retry} />
  ) : (
    !isChanging && <Scene key={step.id} step={step} projections={projections} />
  );

  return (
    <LayoutWrapper withSafeView title={step.title} forceHeaderToFront>
      {/* The last animation is wider than the screen. */}
      <Stack fill style={{ overflow: 'hidden' }}>
        <PageHeading title={step.title} />
        <Phases current={step.step} />
        <Stack fill>
          {!isWithoutIncome && !retry && <Background {...step} />}
          {body}
        </Stack>
        {step.showNext && !isWithoutIncome && !retry && (
          <StickyFooter noBorder noBackground>
            <CustomButton label={isLast ? 'View budget' : 'Next'} onPress={press} />
          </StickyFooter>
        )}
      </Stack>
      <MissingDataSheets missingData={missingData} stepId={step.id} />
    </LayoutWrapper>
  );
}
