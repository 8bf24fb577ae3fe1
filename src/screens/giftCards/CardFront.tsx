import { ProgressiveImage } from '../../components/image/ProgressiveImage';
import { Stack } from '../../components/ui/Stack';
import { screenWidth } from '../../platform/screen';

export const CardFront = ({ source, name }: { source?: string; name?: string }) => (
  <Stack height={screenWidth / 1.75} radius="br40" background="grey70" mt="s4" style={{ overflow: 'hidden' }}>
    {!!source && <ProgressiveImage source={source} alt={name} contentFit="cover" style={{ flex: 1 }} />}
  </Stack>
);
