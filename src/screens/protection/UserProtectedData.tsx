import { RichAccordion } from '../../components/accordion/RichAccordion';
import { Container } from '../../components/layout/Container';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { FeatureListItem } from '../../components/list/FeatureListItem';
import { StatusLabel } from '../../components/status/StatusLabel';
import { StatusType } from '../../components/status/StatusType';
import { Text } from '../../components/ui/Text';
import { useGraphQLFetch } from '../../hooks/useGraphQLFetch';
import { useParams } from '../../hooks/useParams';
import { updateAlertSeenStatus } from '../../operations/protection';
import { getPageHeading, getSubTitle, getTitle, kindOf, type MonitoredItem } from './kinds';
import { protectedData } from './protectedData';

declare module '../../constants/routes' {
  interface ScreenParams {
    UserProtectedData: { id: string; itemData: MonitoredItem[] };
  }
}

/** Something that monitoring has found about an item. */
interface Finding {
  id: string;
  title?: string;
  subtitle?: string;
  iconurl?: string;
  isNew?: boolean;
}

interface FindingsProps {
  content?: Finding[];
  onPress: (finding: Finding) => void;
}

function Findings({ content, onPress }: FindingsProps) {
  if (!content?.length) {
    return (
      <Text preset="small" color="secondary" align="center" my="s4" style={{ fontStyle: 'italic' }}>
        No data, check back again
      </Text>
    );
  }
  return content.map((finding) => (
    <FeatureListItem
      key={finding.id}
      iconUri={finding.iconurl}
      hideIcon
      title={finding.title}
      allowTitleWrap
      subtitle={finding.subtitle}
      onPress={() => onPress(finding)}
      isChildrenWhole
      isChildrenCenter
    >
      {finding.isNew && <StatusLabel status={StatusType.ERROR} label="New" />}
    </FeatureListItem>
  ));
}

export function UserProtectedData() {
  const { id = '', itemData = [] } = useParams<'UserProtectedData'>();
  const fetch = useGraphQLFetch();
  const kind = kindOf(id);

  return (
    <LayoutWrapper title="Document Data" withSafeView withScroll>
      <PageHeading title={getPageHeading(id)} />
      <Container>
        {itemData.map((item, index) => (
          <RichAccordion
            key={item.id}
            title={getTitle(id, item, index + 1)}
            subTitle={getSubTitle(id, item)}
            iconUri={kind && protectedData[kind].iconUrl}
            iconSize={20}
            initialExpanded={index === 0}
          >
            <Findings
              content={item.content as Finding[] | undefined}
              onPress={(finding) =>
                void fetch(updateAlertSeenStatus, { variables: { input: { id: finding.id } } })
              }
            />
          </RichAccordion>
        ))}
      </Container>
    </LayoutWrapper>
  );
}
