import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { Box } from './Box';

export default function SkeletonGallery() {
  return (
    <Specimen name="Box">
      <Stack row>
        <Stack size={50} mr="s4">
          <Box height={50} rounded />
        </Stack>
        <Stack fill>
          <Box height={12} width="40%" />
          <Box height={24} />
        </Stack>
      </Stack>
    </Specimen>
  );
}
