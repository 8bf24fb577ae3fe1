import { memo } from 'react';
import { RowIcon } from '../../components/image/RowIcon';
import { TickRow } from '../../components/list/TickRow';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Checkbox } from '../../components/ui/Tick';

interface SelectRowItemProps {
  _id: string;
  title?: string;
  subTitle: string;
  selected: boolean;
  lastItem: boolean;
  logo?: string;
  onChangeSelectionState: (id: string, isTicked: boolean) => void;
}

export const ROW_HEIGHT = 80;

/** A transaction with a checkbox. A tap anywhere in the row changes it. */
export const SelectRowItem = memo(function SelectRowItem(props: SelectRowItemProps) {
  const { _id, title, subTitle, selected, lastItem, logo, onChangeSelectionState } = props;
  const toggle = () => onChangeSelectionState(_id, !selected);
  return (
    <TickRow onPress={toggle} height={ROW_HEIGHT} lastItem={lastItem}>
      <Stack size={40} center radius="br20" style={{ overflow: 'hidden' }}>
        <RowIcon url={logo} size={44} />
      </Stack>
      <Stack fill aria-hidden>
        <Text preset="h4 medium" numberOfLines={1}>
          {title}
        </Text>
        <Text preset="small" color="secondary">
          {subTitle}
        </Text>
      </Stack>
      <Checkbox
        hideLabel
        label={[title, subTitle].filter(Boolean).join(', ')}
        checked={selected}
        onChange={toggle}
      />
    </TickRow>
  );
});
