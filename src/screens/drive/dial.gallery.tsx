import { Specimen } from '../../components/gallery/Specimen';
import { Stack } from '../../components/ui/Stack';
import { BandChip } from './BandChip';
import { EligibilityProgress } from './EligibilityProgress';
import { MyTrips } from './MyTrips';
import { ProgressComponentKivoDrive } from './ProgressComponentKivoDrive';
import { Speedometer } from './Speedometer';

const nothing = () => undefined;

const scores = [
  [0, 'POOR'],
  [30, 'AVERAGE'],
  [74, 'GOOD'],
  [100, 'EXCELLENT'],
] as const;

const steps = [
  { title: 'Join', subtitle: 'You are in the programme', isCompleted: true },
  { title: 'Drive', subtitle: 'For 30 days', isCurrentState: true },
  { title: 'Save', subtitle: 'With an offer of your own' },
];

export default function DialGallery() {
  return (
    <>
      {scores.map(([score, band]) => (
        <Specimen key={band} name={`Speedometer at ${score}`}>
          <Speedometer speedValue={score} scoreType={band} />
        </Specimen>
      ))}
      <Specimen name="BandChip">
        <Stack row wrap gap="s2">
          {['Poor', 'AVERAGE', 'Good', 'EXCELLENT', 'good'].map((band) => (
            <BandChip key={band} band={band} />
          ))}
        </Stack>
      </Specimen>
      {[0, 80, 100].map((progress) => (
        <Specimen key={progress} name={`EligibilityProgress at ${progress}`}>
          <EligibilityProgress progressPercentage={progress} onInfoIconPressed={nothing} />
        </Specimen>
      ))}
      <Specimen name="MyTrips, of somebody who has driven far">
        <MyTrips distanceMiles={12345.678901} tripsCount={1204} uniqueDrivingDays={365} />
      </Specimen>
      <Specimen name="ProgressComponentKivoDrive">
        <ProgressComponentKivoDrive data={steps} />
      </Specimen>
    </>
  );
}
