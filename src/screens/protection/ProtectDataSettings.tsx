import { type ReactNode, useState } from 'react';
import { RichAccordion } from '../../components/accordion/RichAccordion';
import { RenderIcon } from '../../components/image/RenderIcon';
import { Container } from '../../components/layout/Container';
import { Divider } from '../../components/layout/Divider';
import { LayoutWrapper } from '../../components/layout/LayoutWrapper';
import { PageHeading } from '../../components/layout/PageHeading';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { PlanOrRetry } from '../../domains/plans/PlanOrRetry';
import { reloadMonitoredData, useMonitoredData } from '../../domains/protection/useMonitoredData';
import { useOpened } from '../../hooks/useOpened';
import { idProtectionQuery } from '../../operations/protection';
import { useServices } from '../../services/useServices';
import { clicked } from '../../telemetry/events';
import { pushAccordionEvent } from '../../telemetry/PushEvent';
import { countedSubject } from '../../utils/texts';
import { IDProtectFieldGroup } from './dimmers';
import type { MonitoredItem } from './kinds';
import { RemovalSheet } from './RemovalSheet';
import { type SettingsGroup, settingsGroups } from './settingsGroups';
import { useRemoval } from './useRemoval';

function ProtectDataAddNew({ title }: { title: string }) {
  const { nav } = useServices();
  function open() {
    clicked(`(KA) Clicked Add New ${title} on Protect Settings`);
    nav.push('AddSecureAdditionalData', { id: title });
  }
  return (
    <>
      <Press onPress={open} row align="center" gap="s4" py="s3" bounce={false}>
        <RenderIcon url="icons/Add_cyiizn" size={24} />
        <Text preset="body medium" shrink>
          Add a new {title === 'ssn' ? 'SSN' : title}
        </Text>
      </Press>
      <Divider noMargin />
    </>
  );
}

const DeleteIcon = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Press label={label} onPress={onPress} size={44} center>
    <RenderIcon url="icons/remove_icon" size={20} />
  </Press>
);

interface ItemProps {
  title: string;
  subtitle?: string;
  children: ReactNode;
}

/** Texts aren't shortened, because users have to see what they delete. */
const Item = ({ title, subtitle, children }: ItemProps) => (
  <>
    <Stack row align="center" justify="between" gap="s4" py="s2">
      <Stack shrink>
        <Text preset="body medium">{title}</Text>
        {!!subtitle && (
          <Text preset="small" color="secondary" mt={2}>
            {subtitle}
          </Text>
        )}
      </Stack>
      {children}
    </Stack>
    <Divider noMargin />
  </>
);

interface GroupProps {
  about: SettingsGroup;
  items: MonitoredItem[];
  isLoading: boolean;
  onDelete: (item: MonitoredItem) => void;
}

function Group({ about, items, isLoading, onDelete }: GroupProps) {
  const { title, icon, noun, reported, addTitle, value, row } = about;
  return (
    <RichAccordion
      title={title}
      subTitle={items.length ? `${countedSubject(items.length, noun)} secured` : undefined}
      iconUri={icon}
      iconSize={22}
      initialExpanded={false}
      onPress={(willOpen) => pushAccordionEvent(`${reported} on Protect Settings`, !willOpen)}
    >
      {isLoading ? (
        <IDProtectFieldGroup />
      ) : (
        <>
          {items.map((item) => (
            <Item key={item.id} {...row(item)}>
              <DeleteIcon label={`Delete ${value(item)}`} onPress={() => onDelete(item)} />
            </Item>
          ))}
          <ProtectDataAddNew title={addTitle} />
        </>
      )}
    </RichAccordion>
  );
}

export function ProtectDataSettings() {
  const { data, isLoading, hasFailed, error, reload } = useMonitoredData(idProtectionQuery, { isVGS: true });
  const [isReloading, setIsReloading] = useState(false);
  const { removedIds, confirmRemoval, question } = useRemoval(async () => {
    setIsReloading(true);
    reloadMonitoredData();
    const isNew = await reload();
    setIsReloading(false);
    return isNew;
  });
  const monitored = data?.getIDPSummary?.infoMonitored;
  useOpened('(KA) Opened Protect Settings Screen');

  return (
    <LayoutWrapper title="Data protection" withSafeView withScroll>
      <PageHeading title="Data protection" />
      {hasFailed && (
        <PlanOrRetry
          compact={!!data}
          message="Your protected data didn’t load."
          error={error}
          onRetry={reload}
        />
      )}
      {(isLoading || data) && (
        <Container>
          {settingsGroups.map((about) => (
            <Group
              key={about.group}
              about={about}
              items={(monitored?.[about.group] ?? []).filter(({ id }) => !removedIds.includes(String(id)))}
              isLoading={about.group === 'emailAddress' && (isLoading || isReloading)}
              onDelete={(item) => confirmRemoval(about, item)}
            />
          ))}
        </Container>
      )}
      <RemovalSheet {...question} />
    </LayoutWrapper>
  );
}
