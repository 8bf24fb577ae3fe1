import { Divider } from '../../components/layout/Divider';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { getSubTitle, getTitle, type MonitoredItem, textOf } from './kinds';

interface ItemProps {
  monitoredFeature: MonitoredItem;
}

const Line = ({ label, value }: { label: string; value: string }) => (
  <Stack row justify="between" gap="s4" py="s1">
    <Text preset="small" color="secondary" numberOfLines={1} style={{ flexShrink: 0 }}>
      {label}
    </Text>
    <Text preset="small medium" align="right" shrink>
      {value}
    </Text>
  </Stack>
);

const addressLines = {
  'Address :': 'address1',
  'Address 2 :': 'address2',
  'City :': 'city',
  'State :': 'state',
  'Zipcode :': 'zip',
};

const IDPAddressItem = ({ monitoredFeature: item }: ItemProps) => (
  <>
    {Object.entries(addressLines).map(
      ([label, field]) => !!item[field] && <Line key={field} label={label} value={textOf(item, field)} />,
    )}
    <Divider />
  </>
);

const IDPBankAccountItem = ({ monitoredFeature: item }: ItemProps) => (
  <>
    <Line label="Account Number :" value={textOf(item, 'accountNumber')} />
    <Line label="Routing Number :" value={textOf(item, 'routingNumber')} />
    <Divider />
  </>
);

interface GenericItemProps extends ItemProps {
  featureId: string;
  /** The position in the group, from 1. */
  index: number;
}

const IDPGenericListItem = ({ featureId, monitoredFeature: item, index }: GenericItemProps) => (
  <>
    <Stack py="s1">
      <Text preset="small" color="secondary">
        {getTitle(featureId, item, index)}
      </Text>
      <Text preset="small medium">{getSubTitle(featureId, item)}</Text>
    </Stack>
    <Divider />
  </>
);

export function MonitoredItems({ group, items }: { group: string; items: MonitoredItem[] }) {
  return items.map((item, itemIndex) => {
    if (group === 'bankAccount') return <IDPBankAccountItem key={item.id} monitoredFeature={item} />;
    if (group === 'address') return <IDPAddressItem key={item.id} monitoredFeature={item} />;
    return (
      <IDPGenericListItem key={item.id} featureId={group} monitoredFeature={item} index={itemIndex + 1} />
    );
  });
}
