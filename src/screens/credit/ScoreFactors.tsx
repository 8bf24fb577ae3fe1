import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { StatusLabel } from '../../components/status/StatusLabel';
import { getStatusColorCode } from '../../components/status/StatusType';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { useReported } from '../../hooks/useOpened';
import type { CreditFactor } from '../../operations/creditResponses';
import { useServices } from '../../services/useServices';
import { report } from '../../telemetry/events';
import { CreditMonitorBanner } from './CreditMonitorBanner';
import { byImpact, getDescription, mapper } from './factors';
import { useCreditPart } from './useCreditPart';

function FactorRow({ factor, isLast }: { factor: CreditFactor; isLast: boolean }) {
  const { nav } = useServices();
  const { header, value, status } = factor;
  const { page } = mapper(header);
  const open =
    page &&
    (() => {
      report('clicked', page.action);
      nav.push('PostAuth', { screen: page.screen });
    });
  return (
    <FeatureListItem
      hideIcon
      isChildrenWhole
      title={header}
      subtitle={getDescription(header, value)}
      lastItem={isLast}
      onPress={open}
    >
      <Stack align="end">
        <Text preset="h4">{value}</Text>
        <StatusLabel text status={getStatusColorCode(status)} label={status} />
      </Stack>
    </FeatureListItem>
  );
}

const Group = ({ title, factors }: { title: string; factors: CreditFactor[] }) => (
  <Stack mt="s6">
    <Text preset="h3" role="heading">
      {title}
    </Text>
    <Divider />
    {factors.map((factor, index) => (
      <FactorRow key={index} factor={factor} isLast={index === factors.length - 1} />
    ))}
  </Stack>
);

export function ScoreFactors() {
  useReported('opened', '(KA) Opened Score factors Screen');
  const { part, fallback } = useCreditPart('factors');
  const [high, low] = byImpact({ ...part });
  return (
    <LayoutWrapper title="Score factors" withSafeView withScroll>
      <PageHeading title="Score factors" subTitle="These factors impact your credit score" />
      {fallback ?? (
        <Container>
          <CreditMonitorBanner />
          <Group title="High Impact" factors={high} />
          <Group title="Low Impact" factors={low} />
        </Container>
      )}
    </LayoutWrapper>
  );
}
