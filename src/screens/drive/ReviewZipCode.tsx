import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { useOpened } from '../../hooks/useOpened';
import { clicked } from '../../telemetry/events';

const LONGEST = 30;

/** Asks where quotes would be for. Nothing follows yet. */
export function ReviewZipCode() {
  useOpened("(KA) Opened 'Review Zip Code' Screen For Kivo Drive");
  const [text, setText] = useState('');
  return (
    <FormPage
      title="Review zip code"
      subTitle="Check if personalised plans can be fetched for your location"
      buttonLabel="Continue"
      onSubmit={() =>
        clicked("(KA) Clicked 'Continue' on Review Zip Code Screen For Kivo Drive", { verifiedZipCode: text })
      }
    >
      <TextField
        label="ZIP code"
        placeholder="Ex: 90001"
        value={text}
        onChangeText={setText}
        maxLength={LONGEST}
        autoComplete="postal-code"
        right={<Text color="secondary">Atlanta</Text>}
      />
    </FormPage>
  );
}
