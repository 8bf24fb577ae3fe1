import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { getScoreStatusBackgroundColor } from './bands';

/** Shows the band of a driving score or rating, such as "GOOD". */
export function BandChip({ band = '' }: { band?: string }) {
  const colors = getScoreStatusBackgroundColor(band);
  return (
    <Stack px="s3" py="s1" radius="br100" background={colors?.bgcolor} style={{ flexShrink: 0 }}>
      <Text preset="small medium" color={colors?.color}>
        {band.toUpperCase()}
      </Text>
    </Stack>
  );
}
