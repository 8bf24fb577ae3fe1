import { Specimen } from '../gallery/Specimen';
import { Stack } from '../ui/Stack';
import { Text } from '../ui/Text';
import { Icon, iconNames } from './Icon';

export default function IconsGallery() {
  return (
    <Specimen name="icon group">
      <Stack row wrap gap="s4">
        {iconNames.map((name) => (
          <Stack key={name} width={72} align="center" gap="s2">
            <Icon name={name} />
            <Text preset="xsmall" color="secondary">
              {name}
            </Text>
          </Stack>
        ))}
      </Stack>
    </Specimen>
  );
}
