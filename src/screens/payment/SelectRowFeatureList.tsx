import { memo, type ReactNode } from 'react';
import { TickRow } from '../../components/list/TickRow';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Checkbox } from '../../components/ui/Tick';

interface SelectRowFeatureListProps {
  checked?: boolean;
  onChange: (checked: boolean) => void;
  title: string;
  subTitle?: string;
  rightItem?: ReactNode;
  /** Why the row can't be selected, for example "disputed". */
  status?: string;
  disabled?: boolean;
  lastItem?: boolean;
}

/** A tap anywhere on the row changes its checkbox. */
export const SelectRowFeatureList = memo(function SelectRowFeatureList({
  checked = false,
  onChange,
  title,
  subTitle,
  rightItem,
  status,
  disabled = false,
  lastItem,
}: SelectRowFeatureListProps) {
  const faded = { opacity: disabled ? 0.5 : 1 };
  return (
    <TickRow disabled={disabled} onPress={() => onChange(!checked)} py="s2" lastItem={lastItem}>
      <Checkbox hideLabel label={title} checked={checked} disabled={disabled} onChange={onChange} />
      <Stack fill>
        <Text preset="body medium" numberOfLines={1} style={faded} aria-hidden>
          {title}
        </Text>
        {!!subTitle && (
          <Text preset="small" color="secondary">
            {subTitle}
          </Text>
        )}
      </Stack>
      <Stack align="end">
        <Stack style={faded}>{rightItem}</Stack>
        {!!status && (
          <Text preset="small" color="kivoRedDark">
            {status}
          </Text>
        )}
      </Stack>
    </TickRow>
  );
});
