import { type Preset, typography } from '../../constants/tokens';
import { Specimen } from '../gallery/Specimen';
import { Text } from './Text';

const presets = Object.keys(typography) as Preset[];

export default function TextGallery() {
  return (
    <>
      {presets.map((preset) => (
        <Specimen key={preset} name={preset}>
          <Text preset={preset}>$1,240.50 by Friday</Text>
        </Specimen>
      ))}
      <Specimen name="small bold">
        <Text preset="small bold">Paid back on time</Text>
      </Specimen>
      <Specimen name="a text within a text">
        <Text color="secondary">
          {'We send a code to '}
          <Text preset="medium" color="primary">
            ana@example.com
          </Text>
          {'. It is valid for ten minutes.'}
        </Text>
      </Specimen>
    </>
  );
}
