import { RenderIcon } from '../image/RenderIcon';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';

/** The app only supports US phone numbers. */
export const CountryCode = () => (
  <Stack row align="center" gap="s2">
    <RenderIcon url="icons/us-flag_xq5x88.png" size={24} />
    <Text preset="text70 regular">+1</Text>
  </Stack>
);
