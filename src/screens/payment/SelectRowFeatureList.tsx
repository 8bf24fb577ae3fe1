import { memo, type ReactNode } from 'react';
import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { Checkbox } from '../../components/ui/Tick';
import { colorValue } from '../../constants/tokens';

interface SelectRowFeatureListProps {
  checked?: boolean;
  onChange: (checked: boolean) => void;
  title: string;
  subTitle?: string;
  rightItem?: ReactNode;
  /** What stands in the way. */
  status?: string;
  disabled?: boolean;
  lastItem?: boolean;
}

/** A row that is ticked, wherever it is pressed. */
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
    <Press
      // The box says it all to those who don't see the row.
      role="none"
      focusable={false}
      accessible={false}
      bounce={false}
      disabled={disabled}
      onPress={() => onChange(!checked)}
      row
      align="center"
      gap="s4"
      py="s2"
      style={!lastItem && { borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
    >
      <Checkbox hideLabel label={title} checked={checked} disabled={disabled} onChange={onChange} />
      <Stack fill>
        <Text preset="body medium" numberOfLines={1} style={faded}>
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
    </Press>
  );
});
