import { TextTabs } from '../../components/tabs/TextTabs';
import { Stack } from '../../components/ui/Stack';

interface HomeTabsProps {
  current: number;
  bills: number;
  onChange: (tab: number) => void;
}

/** The last label is the longest. */
const widths = ['30%', '30%', '40%'] as const;

export const HomeTabs = ({ bills, ...props }: HomeTabsProps) => (
  <Stack mt="s6">
    <TextTabs {...props} labels={['Budget', 'Insights', `Upcoming Bills (${bills})`]} widths={widths} />
  </Stack>
);
