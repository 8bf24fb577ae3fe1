import { CustomButton } from '../../components/button/CustomButton';
import { TextButton } from '../../components/button/TextButton';
import { taxDataCarousel } from '../../components/carousel/slides/taxDataCarousel';
import { RenderIcon } from '../../components/image/RenderIcon';
import { FormPage } from '../../components/layout/FormPage';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { StickyFooter } from '../../components/layout/StickyFooter';
import { Timeline } from '../../components/timeline/Timeline';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { FeatureIntro } from '../../domains/user/FeatureIntro';
import { useOpened, useReported } from '../../hooks/useOpened';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { Celebration } from './Celebration';

export function TaxCarousel() {
  const { nav } = useServices();
  useOpened('(KA) Opened Tax carousel Screen', { carouselNumber: 0 });
  return (
    <FeatureIntro
      name="tax"
      data={taxDataCarousel}
      imageScaleFactor={1}
      analyticsEventName="Tax carousel Screen"
      background="white"
      onDone={() => nav.replace('PostAuth', { screen: 'TaxLanding' })}
    />
  );
}

const steps = [
  ['my_address', 'My Addresses', 'All the places where you have worked, keep it handy.'],
  [
    'choose_bank',
    'Choose bank',
    'Choose bank account where you will receive refund or use to pay your taxes',
  ],
] as const;

/** Lists what the user should prepare. `step` is the highlighted part of the progress bar. */
function Checklist({ step, onContinue }: { step: number; onContinue: () => void }) {
  const { nav } = useServices();
  useReported('clicked', '(KA) Opened Tax Get Started');
  return (
    <FormPage
      title="Let's get started"
      subTitle="Review your information to file taxes"
      progress={
        <Stack row gap="s2" px="s4" mb="s4" role="progressbar" aria-label={`Step ${step} of 3`}>
          {[1, 2, 3].map((number) => (
            <Stack
              key={number}
              fill
              height={4}
              radius="br100"
              background={number === step ? 'primary' : 'grey60'}
            />
          ))}
        </Stack>
      }
      buttonLabel="Continue"
      onSubmit={() => {
        onContinue();
        nav.push('PostAuth', { screen: 'TaxCarousel' });
      }}
    >
      {steps.map(([icon, title, text], index) => (
        <Timeline
          key={icon}
          topLine={index ? { state: Timeline.states.NEXT } : undefined}
          bottomLine={index ? undefined : { state: Timeline.states.NEXT }}
          point={{ type: Timeline.pointTypes.BULLET, color: 'primary' }}
        >
          <Stack row align="center" gap="s4" py="s3">
            <RenderIcon url={`icons/${icon}`} size={50} />
            <Stack shrink>
              <Text preset="body medium">{title}</Text>
              <Text preset="small" color="secondary">
                {text}
              </Text>
            </Stack>
          </Stack>
        </Timeline>
      ))}
    </FormPage>
  );
}

export const TaxGetStarted = () => (
  <Checklist step={1} onContinue={() => report('clicked', '(KA) Clicked Get Started on Tax Banner')} />
);
export const TaxAddress = () => (
  <Checklist step={2} onContinue={() => report('clicked', '(KA) Clicked Get Started')} />
);

/** Shown between the estimate and the filing. */
export function TaxHooray() {
  const { nav } = useServices();
  useReported('clicked', '(KA) Opened Hooray Screen');
  return (
    <LayoutWrapper title="Tax" withSafeView>
      <Celebration
        isPictureFirst
        title="Hooray!"
        text="The hard part is over. Your tax estimation is complete. Now let’s file taxes for free."
      />
      <StickyFooter noBorder>
        <CustomButton
          label="Continue to file taxes"
          onPress={() => {
            report('clicked', '(KA) Clicked Continue to File Taxes on Hooray Screen');
            nav.push('PostAuth', { screen: 'TaxSupportTip' });
          }}
        />
        <TextButton
          label="I'll do it later"
          onPress={() => {
            report('clicked', "(KA) Clicked I'll do it later  on Hooray Screen");
            nav.backToTabs();
            nav.push('PostAuth', { screen: 'TaxLanding' });
          }}
        />
      </StickyFooter>
    </LayoutWrapper>
  );
}
