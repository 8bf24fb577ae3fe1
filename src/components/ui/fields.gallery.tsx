import { useState } from 'react';
import { Specimen } from '../gallery/Specimen';
import { DateField } from './DateField';
import { Picker } from './Picker';
import { SearchField } from './SearchField';
import { Text } from './Text';
import { TextField } from './TextField';
import { TimeField } from './TimeField';

const states = ['Alabama', 'Alaska', 'Arizona', 'California', 'Texas'].map((label) => ({
  label,
  value: label,
}));

export default function FieldsGallery() {
  const [email, setEmail] = useState('ana@example');
  const [state, setState] = useState<string>();
  const [birthday, setBirthday] = useState<string>();
  const [time, setTime] = useState('15:20');
  return (
    <>
      <Specimen name="TextField">
        <TextField label="First name" placeholder="As on your ID" />
        <TextField
          label="E-mail"
          value={email}
          onChangeText={setEmail}
          errorMessage="Please enter a valid e-mail"
        />
        <TextField label="Amount" defaultValue="25" left={<Text>$</Text>} hint="Between $1 and $250" />
        <TextField label="Phone" value="(555) 010-2233" disabled />
        <SearchField />
        <TextField label="Comments" placeholder="Additional comments" multiline />
      </Specimen>
      <Specimen name="Picker">
        <Picker label="State" options={states} value={state} onChange={setState} />
        <Picker
          label="State"
          options={states}
          value="Texas"
          onChange={setState}
          errorMessage="We don't serve Texas yet"
        />
        <Picker label="State" options={states} value="Alaska" onChange={setState} disabled />
      </Specimen>
      <Specimen name="DateField">
        <DateField
          label="Date of birth"
          value={birthday}
          onChange={setBirthday}
          min="1930-01-01"
          max="2006-12-31"
        />
        <DateField label="Paid on" value="2024-03-01" onChange={setBirthday} />
      </Specimen>
      <Specimen name="TimeField">
        <TimeField label="Time" value={time} onChange={setTime} />
        <TimeField label="Time, not before 3:20 PM" value={time} onChange={setTime} min="15:20" />
      </Specimen>
    </>
  );
}
