/*
 * Asks for a ZIP code in a one-field form and sends the entered text with the event for the
 * button. The text lives in local state, so it's lost when the screen unmounts.
 */
import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { useOpened } from '../../hooks/useOpened';
import { clicked } from '../../telemetry/events';

/**
 * Limits only the length; the field accepts letters and spaces too.
 */
const MAX_LENGTH = 30;

/** The button only sends an event: no screen follows yet. */
export function ReviewZipCode() {
  useOpened("(KA) Opened 'Review Zip Code' Screen For Kivo Drive");
  // Goes into the event exactly as typed, with no trimming or format check here.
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
        maxLength={MAX_LENGTH}
        autoComplete="postal-code"
        right={<Text color="secondary">Atlanta</Text>}
      />
    </FormPage>
  );
}
