import type { Color } from '../../constants/tokens';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface TabBarProps {
  labels: readonly string[];
  /** Index of the selected tab. */
  current: number;
  onChange: (index: number) => unknown;
  background?: Color;
}

export const TabBar = ({ labels, current, onChange, background }: TabBarProps) => (
  <Stack row role="tablist" background={background}>
    {labels.map((label, index) => {
      const isCurrent = index === current;
      return (
        <Press
          key={label}
          role="tab"
          aria-selected={isCurrent}
          bounce={false}
          fill
          center
          height={48}
          px="s1"
          onPress={() => !isCurrent && onChange(index)}
        >
          {/* Three labels only fit on a phone in small text. */}
          <Text
            preset={labels.length > 2 ? 'small semiBold' : 'h4'}
            align="center"
            color={isCurrent ? 'primary' : 'grey30'}
          >
            {label}
          </Text>
          <Stack pin="bottom" height={isCurrent ? 2 : 1} background={isCurrent ? 'primary' : 'grey60'} />
        </Press>
      );
    })}
  </Stack>
);
