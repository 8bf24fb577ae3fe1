import { ActivityIndicator } from 'react-native';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';

/** Replaces a screen while the data that it needs is loading. */
export const Fetching = ({ what }: { what: string }) => (
  <Stack fill center gap="s4" background="white">
    <ActivityIndicator size="large" color="grey" aria-hidden />
    <Text role="status">{`Fetching ${what}`}</Text>
  </Stack>
);
