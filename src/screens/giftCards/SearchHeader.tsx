import { SearchField } from '../../components/ui/SearchField';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { clicked, entered } from '../../telemetry/events';

interface ListHeaderComponentProps {
  message?: string;
  /** Hears each change of the text. */
  cb: (text: string) => void;
  tabName: string;
  /** Without it the field keeps its own text. */
  value?: string;
}

/** What a list is about, and the field that searches it. */
export const ListHeaderComponent = ({ message, cb, tabName, value }: ListHeaderComponentProps) => (
  <Stack px="s4" pt="s4">
    {!!message && (
      <Text preset="small" color="grey30" mb="s4">
        {message}
      </Text>
    )}
    <SearchField
      placeholder="Search here..."
      maxLength={30}
      value={value}
      onChangeText={cb}
      onFocus={() => clicked(`(KA) Clicked on Search on ${tabName} screen`)}
      onBlur={() => entered(`(KA) Entered on Search on ${tabName} screen`, { enteredField: value })}
    />
  </Stack>
);
