import { Fragment } from 'react';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Divider } from '../../components/layout/Divider';
import { Box } from '../../components/skeleton/Box';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import type { SubscriptionType } from '../../constants/enums';
import { useServices } from '../../services/useServices';
import { readFunds, readUser } from '../../stores/readers';
import { stores } from '../../stores/stores';
import { useObserved } from '../../stores/useObserved';
import { clicked } from '../../telemetry/events';
import { advanceStatusOf } from './advanceStatus';
import { type FeatureRow, featureRows } from './featureRows';

const SOON = '(coming soon)';

/** Further lines are aligned with the first word, not with the bullet. */
function Bullet({ text }: { text: string }) {
  const start = text.search(/[^\s•]/);
  const [before, after] = text.slice(start).split(SOON);
  return (
    <Stack row gap={6} mt="s1">
      <Text preset="small" color="secondary">
        {text.slice(0, start).trimEnd()}
      </Text>
      <Text preset="small" color="secondary" shrink>
        {before}
        {after !== undefined && <Text color="green30">{SOON}</Text>}
        {after}
      </Text>
    </Stack>
  );
}

function Offer({ offer }: Pick<FeatureRow, 'offer'>) {
  if (offer === 'unavailable')
    return <RenderIcon url="icons/golden-right-arrow.png" size={20} label="Not included" />;
  if ('icon' in offer)
    return (
      <RenderIcon
        url={`icons/choose_plan_${offer.icon}.png`}
        size={16}
        tintColor="green30"
        label="Included"
      />
    );
  return (
    <Text preset="small medium" color="green30" align="right">
      {offer.text}
    </Text>
  );
}

function Row({ title, description, bullets, offer, isDimmed }: Omit<FeatureRow, 'key'>) {
  return (
    <Stack row justify="between" gap="s4" py="s2" style={isDimmed && { opacity: 0.5 }}>
      <Stack fill>
        {!!title && <Text preset="h4">{title}</Text>}
        {!!description && (
          <Text
            preset="small"
            color={description.isWarning ? 'orange30' : 'secondary'}
            mt={title ? 's1' : undefined}
            style={description.isSmall && { fontSize: 11, lineHeight: 15 }}
          >
            {description.text}
          </Text>
        )}
        {bullets.map((text) => (
          <Bullet key={text} text={text} />
        ))}
      </Stack>
      <Stack align="end" style={{ maxWidth: '35%', minWidth: 20 }}>
        <Offer offer={offer} />
      </Stack>
    </Stack>
  );
}

const readFlow = () => stores.global.flow;
const readFeatures = () => stores.meta.data?.planFeatures?.[0];

interface PlanFeaturesProps {
  subscription: SubscriptionType;
  /** The user has this plan. If they don't get the cash advance with it, the list leaves it out. */
  isCurrentPlan?: boolean;
}

export function SubscriptionPlanFeatures({ subscription: plan, isCurrentPlan = false }: PlanFeaturesProps) {
  const { nav } = useServices();
  const advance = advanceStatusOf(useObserved(readUser), useObserved(readFlow));
  const features = useObserved(readFeatures) ?? {};
  const isWithoutAdvance = useObserved(readFunds)?.brellaEnabled === false;

  function explain() {
    if (advance.isHeldBack) {
      clicked('(KA) Clicked waitlist arrow on subscription screen');
      return nav.push('Loose', {
        screen: 'Feedbacks',
        params: { screen: 'WaitListState', fromChoosePlan: true },
      });
    }
    clicked('(KA) Clicked brella on Subscription screen', { selectedPlan: plan });
    nav.push('PostAuth', { screen: 'CheatSheetBrellaUnavailable', params: { selectedPlan: plan } });
  }

  return featureRows(plan, features, advance, isCurrentPlan && isWithoutAdvance).map(({ key, ...row }) => (
    <Fragment key={key}>
      {row.offer === 'unavailable' ? (
        <Press bounce={false} onPress={explain}>
          <Row {...row} />
        </Press>
      ) : (
        <Row {...row} />
      )}
      {row.isLast && <Divider />}
    </Fragment>
  ));
}

const SubscriptionFeatureItem = () => (
  <Stack row align="center" gap="s4" my="s2">
    <Stack width={30}>
      <Box width={30} height={30} />
    </Stack>
    <Stack fill>
      <Box height={12} />
    </Stack>
  </Stack>
);

export const ChoosePlanDimmer = () => (
  <Stack p="s4" gap="s4">
    <Box height={160} />
    <Stack p="s4" border="grey60" radius="br40">
      <Stack row align="center" gap="s4">
        <Stack width={50}>
          <Box width={50} height={50} />
        </Stack>
        <Stack fill>
          <Box height={20} />
        </Stack>
      </Stack>
      <Box height={20} />
      <SubscriptionFeatureItem />
      <SubscriptionFeatureItem />
    </Stack>
  </Stack>
);
