import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { TextField } from '../../components/ui/TextField';
import { appPlatform } from '../../platform/device';
import { useServices } from '../../services/useServices';

const fields = [
  ['firstName', 'First Name', 'First name'],
  ['middleName', 'Middle Name (optional)', 'Middle name'],
  ['lastName', 'Last Name', 'Last name'],
] as const;

/** Accepts words of letters with one space between them. An empty field isn't an error yet. */
const isNameValid = (text: string) => !text || /^[a-z]+( [a-z]+)*$/i.test(text.trim());

export default function WaitListFullName() {
  const { nav } = useServices();
  const [names, setNames] = useState({ firstName: '', middleName: '', lastName: '' });
  const isComplete = !!names.firstName && !!names.lastName && Object.values(names).every(isNameValid);

  return (
    <FormPage
      title="What’s your name?"
      subTitle="Your legal name as per your bank records, driving license, passport or any other govt ID"
      buttonLabel="Continue"
      disabled={!isComplete}
      onSubmit={() => {
        const [firstName, middleName, lastName] = fields.map(([field]) => names[field].trim());
        nav.push('PreAuth', { screen: 'WaitListEmail', params: { firstName, middleName, lastName } });
      }}
    >
      {fields.map(([field, label, name]) => (
        <TextField
          key={field}
          label={label}
          value={names[field]}
          errorMessage={isNameValid(names[field]) ? undefined : `Invalid ${name}`}
          onChangeText={(text) => setNames({ ...names, [field]: text })}
          autoCorrect={false}
          spellCheck={false}
          keyboardType={appPlatform === 'android' ? 'visible-password' : 'default'}
        />
      ))}
    </FormPage>
  );
}
