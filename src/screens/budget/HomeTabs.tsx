import { Press } from '../../components/ui/Press';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { colorValue } from '../../constants/tokens';

interface HomeTabsProps {
  current: number;
  bills: number;
  onChange: (tab: number) => void;
}

/** The last one has the most to say. */
const widths = ['30%', '30%', '40%'] as const;

export const HomeTabs = ({ current, bills, onChange }: HomeTabsProps) => (
  <Stack row role="tablist" mt="s6" style={{ borderBottomWidth: 1, borderBottomColor: colorValue('grey60') }}>
    {['Budget', 'Insights', `Upcoming Bills (${bills})`].map((label, place) => {
      const isCurrent = place === current;
      return (
        <Press
          key={place}
          role="tab"
          aria-selected={isCurrent}
          bounce={false}
          center
          width={widths[place]}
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
