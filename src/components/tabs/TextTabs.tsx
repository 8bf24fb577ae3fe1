import type { DimensionValue } from 'react-native';
import { type Color, colorValue } from '../../constants/tokens';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface TextTabsProps {
  labels: readonly string[];
  /** Of each tab; without them all are as wide. */
  widths?: readonly DimensionValue[];
  current: number;
  onChange: (tab: number) => void;
  background?: Color;
}

/** Names the parts of a page, of which one is shown. */
export const TextTabs = ({ labels, widths, current, onChange, background }: TextTabsProps) => (
  <Stack
    row
    role="tablist"
    background={background}
    style={{ borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}
  >
    {labels.map((label, place) => {
      const isCurrent = place === current;
      return (
        <Press
          key={place}
          role="tab"
          aria-selected={isCurrent}
          bounce={false}
          center
          width={widths?.[place] ?? `${100 / labels.length}%`}
          height={48}
          onPress={() => onChange(place)}
        >
          <Text
            preset={isCurrent ? 'small semiBold' : 'small'}
            color={isCurrent ? 'primary' : 'secondary'}
            numberOfLines={1}
          >
            {label}
          </Text>
          {isCurrent && <Stack pin="bottom" height={4} background="primary" />}
        </Press>
      );
    })}
  </Stack>
);
