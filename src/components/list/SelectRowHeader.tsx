import { colorValue } from '../../constants/tokens';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

interface SelectRowHeaderProps {
  title: string;
  /** At the left edge, as its rows are. */
  compact?: boolean;
}

export const HEADER_HEIGHT = 39;

/** Heads the rows of one day, or of one kind. */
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
