import { HTMLRender } from '../../components/html/HTMLRender';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { config } from '../../config/config';
import { PlanOrRetry } from '../../domains/plans/PlanOrRetry';
import { useGraphQL } from '../../hooks/useGraphQL';
import { useOpened } from '../../hooks/useOpened';
import { getIDPInsuranceInfo } from '../../operations/protection';
import type { ProtectionInsurance } from '../../operations/protectionResponses';
import { openLink } from '../../services/openLink';
import { clicked } from '../../telemetry/events';
import { PushEvent } from '../../telemetry/PushEvent';
import { IDProtectDetailDimmer } from './dimmers';

/** The details that the backend sends have their own heading. */
const TITLE = '$1M ID theft insurance';

const Banner = () => (
  <Stack row align="center" justify="between" background="violet20" radius="br40" p="s4" mb="s4">
    <Stack width="60%">
      <Text preset="h3" color="white" mb="s1">
        Stay Protected
      </Text>
      <Text preset="small" color="white">
        Details of your insurance and restoration services
      </Text>
    </Stack>
    <RenderIcon url="images/idp_StayProtected" size={100} />
  </Stack>
);

interface ActionRowProps {
  title: string;
  subtitle?: string;
  icon: string;
  label: string;
  onPress: () => void;
}

/** Only the button reacts to taps, not the whole row. */
const ActionRow = ({ title, subtitle, icon, label, onPress }: ActionRowProps) => (
  <FeatureListItem hideIcon title={title} subtitle={subtitle} isChildrenWhole isChildrenCenter>
    <Press label={label} onPress={onPress} size={44} center>
      <RenderIcon url={icon} size={24} />
    </Press>
  </FeatureListItem>
);

function call(number: string) {
  clicked('(KA) Clicked Dial Pad on $1M theft Insurance Details Screen');
  openLink(`tel:${number}`);
}

function openDocument() {
  PushEvent({
    category: 'clicked',
    action: '(KA) Clicked Reimbursement Agreement on $1M theft Insurance Details Screen',
    label: '(KA) ClickedReimbursement Agreement on $1M theft Insurance Details Screen',
  });
  openLink(config.coverageDocument);
}

const Insurance = ({ header = '', para1 = '', para2 = '', contactNumber }: ProtectionInsurance) => (
  <>
    <PageHeading title={header} />
    <Container>
      <Banner />
      {/* The negative margin cancels the margin of the paragraphs, so that they line up with the rest. */}
      <Stack gap="s4" style={{ marginHorizontal: -4 }}>
        <HTMLRender html={`<p>${para1}</p>`} />
        <HTMLRender html={`<p>${para2}</p>`} />
      </Stack>
      <Stack my="s4">
        {!!contactNumber && (
          <ActionRow
            title="Call for help"
            subtitle={contactNumber}
            icon="icons/phoneIcon"
            label={`Call ${contactNumber}`}
            onPress={() => call(contactNumber)}
          />
        )}
        <ActionRow
          title="ID fraud reimbursement"
          subtitle="Summary of coverage"
          icon="icons/share-external-link"
          label="Open the summary of coverage"
          onPress={openDocument}
        />
      </Stack>
    </Container>
  </>
);

export function ProtectDetail() {
  const { data, isLoading, hasFailed, error, reload } = useGraphQL(getIDPInsuranceInfo);
  useOpened('(KA) Opened $1M theft Insurance Details Screen');
  return (
    <LayoutWrapper title={TITLE} withSafeView withScroll>
      {isLoading && <IDProtectDetailDimmer />}
      {!data && hasFailed && (
        <>
          <PageHeading title={TITLE} />
          <PlanOrRetry message="The details of your insurance didn’t load." error={error} onRetry={reload} />
        </>
      )}
      {!!data && <Insurance {...data.getIDPInsuranceInfo} />}
    </LayoutWrapper>
  );
}
