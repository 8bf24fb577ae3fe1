import { type ColorName, colors, palette, radii, shadows } from '../../constants/tokens';
import { Specimen } from '../gallery/Specimen';
import { Stack } from './Stack';
import { Text } from './Text';

const names = Object.keys(colors) as ColorName[];
const steps = (hue: string) => names.filter((name) => name.startsWith(hue) && /\d/.test(name));

export default function ColorsGallery() {
  return (
    <>
      <Specimen name="palette">
        <Stack row wrap gap="s3">
          {(Object.keys(palette) as ColorName[]).map((name) => (
            <Stack key={name} width={104} gap="s1">
              <Stack height={48} radius="br20" background={name} border="grey70" />
              <Text preset="xsmall">{name}</Text>
            </Stack>
          ))}
        </Stack>
      </Specimen>
      {['grey', 'red', 'orange', 'yellow', 'green', 'blue', 'purple', 'violet'].map((hue) => (
        <Specimen key={hue} name={`${hue}, 10 to 80`}>
          <Stack row radius="br20" style={{ overflow: 'hidden' }}>
            {steps(hue).map((name, at) => (
              <Stack key={name} fill height={48} center background={name}>
                <Text preset="xsmall medium" color={at < 3 ? 'white' : 'black'}>
                  {name.slice(hue.length)}
                </Text>
              </Stack>
            ))}
          </Stack>
        </Specimen>
      ))}
      <Specimen name="radii and shadows">
        <Stack row wrap gap="s4" p="s2">
          {(Object.keys(radii) as (keyof typeof radii)[]).map((radius) => (
            <Stack key={radius} size={64} center radius={radius} background="grey80" border="grey60">
              <Text preset="xsmall">{radius}</Text>
            </Stack>
          ))}
          {(Object.keys(shadows) as (keyof typeof shadows)[]).map((shadow) => (
            <Stack key={shadow} size={64} center radius="br30" background="white" shadow={shadow}>
              <Text preset="xsmall">{shadow}</Text>
            </Stack>
          ))}
        </Stack>
      </Specimen>
    </>
  );
}
