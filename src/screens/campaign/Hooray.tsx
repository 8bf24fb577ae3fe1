import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { campaign } from './colors';

export const Hooray = ({ text }: { text: string }) => (
  <Stack px="s4" gap="s1">
    <Text preset="text40 semiBold" role="heading" color={campaign.purple} align="center">
      Hooray!
    </Text>
    <Text align="center">{text}</Text>
  </Stack>
);
