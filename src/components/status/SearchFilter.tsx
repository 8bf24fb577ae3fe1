import { RenderIcon } from '../image/RenderIcon';
import { Press } from '../ui/Press';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

const FILTER_ICON = 'icons/bank-filter';

interface SearchFilterProps {
  /** Without an account, the chip selects all of them. */
  accountId?: string;
  accountName?: string;
  iconUrl?: string;
  iconSize?: number;
  selected?: boolean;
  onSelect?: () => unknown;
  onUnselect?: () => unknown;
  lastItem?: boolean;
  /** One chip is always selected, so the selected one has no remove button. */
  typeRadioButton?: boolean;
}

export function SearchFilter({
  accountId,
  accountName,
  iconUrl = FILTER_ICON,
  iconSize = 16,
  selected = false,
  onSelect,
  onUnselect,
  lastItem = false,
  typeRadioButton = false,
}: SearchFilterProps) {
  const name = accountName || 'All accounts';
  const canRemove = selected && !!accountId && !typeRadioButton;
  return (
    <Stack
      row
      align="center"
      height={42}
      ml="s4"
      mr={lastItem ? 's4' : undefined}
      radius="br100"
      background={selected ? '#eee' : undefined}
      border={selected ? 'transparent' : 'grey50'}
    >
      <Press
        aria-pressed={selected}
        onPress={onSelect}
        row
        align="center"
        pl={accountId ? 's2' : 's4'}
        pr={canRemove ? 's2' : 's4'}
        style={{ alignSelf: 'stretch' }}
      >
        <Stack radius={iconUrl === FILTER_ICON ? undefined : 'br50'} style={{ overflow: 'hidden' }}>
          <RenderIcon url={iconUrl} size={iconSize} />
        </Stack>
        <Text preset="body medium" color={selected ? 'primary' : 'secondary'} ml="s2" numberOfLines={1}>
          {name}
        </Text>
      </Press>
      {canRemove && (
        <Press label={`Remove ${name}`} onPress={onUnselect} px="s2" center style={{ alignSelf: 'stretch' }}>
          <Stack size={22} center radius="br100" background="white" shadow="sh10">
            <RenderIcon url="icons/close-filter" size={8} />
          </Stack>
        </Press>
      )}
    </Stack>
  );
}
