import { SearchField } from '../../components/ui/SearchField';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { clicked, entered } from '../../telemetry/events';

interface ListHeaderComponentProps {
  message?: string;
  /** Called with the text after each change. */
  cb: (text: string) => void;
  tabName: string;
  /** If it is missing, the field manages its own text. */
  value?: string;
}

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
