import { useState } from 'react';
import { Specimen } from '../gallery/Specimen';
import { Avatar } from './Avatar';
import { Badge } from './Badge';
import { Calendar } from './Calendar';
import { Chip } from './Chip';
import { Hint } from './Hint';
import { ProgressBar } from './ProgressBar';
import { Slider } from './Slider';
import { Stack } from './Stack';
import { Switch } from './Switch';
import { Text } from './Text';
import { Checkbox, Radio } from './Tick';

export default function ControlsGallery() {
  const [checked, setChecked] = useState(true);
  const [plan, setPlan] = useState('Plus');
  const [tip, setTip] = useState(10);
  const [day, setDay] = useState('2024-03-05');
  return (
    <>
      <Specimen name="Checkbox">
        <Checkbox label="I confirm that above SSN belongs to me" checked={checked} onChange={setChecked} />
        <Checkbox label="Keep me posted" checked={!checked} onChange={() => setChecked(!checked)} />
        <Checkbox label="Not now" checked disabled />
        <Checkbox label="Nor this one" checked={false} disabled />
      </Specimen>
      <Specimen name="Radio">
        <Stack role="radiogroup" aria-label="Plan">
          {['Basic', 'Plus', 'Pro'].map((name) => (
            <Radio
              key={name}
              label={name}
              checked={plan === name}
              onChange={() => setPlan(name)}
              disabled={name === 'Pro'}
            />
          ))}
        </Stack>
      </Specimen>
      <Specimen name="Switch">
        <Stack row gap="s4">
          <Switch label="Alerts" value={checked} onChange={setChecked} />
          <Switch label="Reminders" value={!checked} onChange={() => setChecked(!checked)} />
          <Switch label="Unavailable" value disabled />
        </Stack>
      </Specimen>
      <Specimen name="Chip">
        <Stack row wrap gap="s2">
          <Chip label="Rent" selected={checked} onPress={() => setChecked(!checked)} />
          <Chip label="Groceries" onPress={() => undefined} />
          <Chip label="Travel" disabled />
        </Stack>
      </Specimen>
      <Specimen name="Hint">
        <Stack row align="center" gap="s1">
          <Text preset="body semiBold">Mega boost</Text>
          <Hint label="About Mega boosts" message="Do it three months in a row, and the boost is doubled." />
        </Stack>
      </Specimen>
      <Specimen name="Badge">
        <Stack row align="center" gap="s3">
          <Badge label={3} />
          <Badge label="99+" />
          <Badge label="New" background="green70" color="green20" size={24} />
        </Stack>
      </Specimen>
      <Specimen name="Avatar">
        <Stack row align="center" gap="s3">
          <Avatar initials="AB" />
          <Avatar initials="MK" size={56} />
          <Avatar size={32} />
          <Avatar initials="Jo" picture="data:image/png;base64,broken" />
        </Stack>
      </Specimen>
      <Specimen name="ProgressBar, half, over and waiting">
        <Stack gap="s4">
          <ProgressBar label="Budget" progress={50} />
          <ProgressBar label="Groceries" progress={130} color="red30" width={100} height={3} />
          <ProgressBar label="Linking your bank" />
        </Stack>
      </Specimen>
      <Specimen name="Slider">
        <Slider label="Tip" value={tip} onChange={setTip} max={40} step={2.5} text={`$${tip}`} bubble />
      </Specimen>
      <Specimen name="Calendar" wide>
        <Calendar value={day} onChange={setDay} min="2023-11-20" max="2024-03-20" />
      </Specimen>
      <Specimen name="Calendar, for a date of birth" wide height={240}>
        <Calendar onChange={setDay} min="1930-01-01" max="2006-12-31" />
      </Specimen>
    </>
  );
}
