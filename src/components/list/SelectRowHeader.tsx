import { colorValue } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface SelectRowHeaderProps {
  title: string;
  /** Removes the left margin, for rows without one. */
  compact?: boolean;
}

export const HEADER_HEIGHT = 39;

/** The heading of a group of rows, such as the payments of one day. */
export const SelectRowHeader = ({ title, compact = false }: SelectRowHeaderProps) => (
  <Stack
    height={HEADER_HEIGHT}
    py="s2"
    pl={compact ? undefined : 's4'}
    style={{ borderBottomWidth: 1, borderBottomColor: colorValue('grey50') }}
  >
    <Text role="heading" preset="body">
      {title}
    </Text>
  </Stack>
);
