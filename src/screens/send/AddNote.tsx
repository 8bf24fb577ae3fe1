import { useEffect, useState } from 'react';
import { CustomImage } from '../../components/image/CustomImage';
import { pictureAddress } from '../../components/image/pictureAddress';
import { FormPage } from '../../components/layout/FormPage';
import { Press } from '../../components/ui/Press';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import type { SendMoneyParams } from '../../domains/payments/receiver';
import { useParams } from '../../hooks/useParams';
import { screenWidth } from '../../platform/screen';
import { useServices } from '../../services/useServices';
import { clicked, entered, opened } from '../../telemetry/events';

declare module '../../constants/routes' {
  interface ScreenParams {
    AddNote: SendMoneyParams;
  }
}

const MAX_LENGTH = 100;
const BANNER = screenWidth - 32;

export default function AddNote() {
  const { nav } = useServices();
  const params = useParams<'AddNote'>();
  const { receiverMode: mode } = params;
  const [note, setNote] = useState('');
  useEffect(() => {
    if (mode) opened('(KA) Send & Receive Opened Add a Note Screen', { mode });
  }, [mode]);

  const openNext = (changes: Partial<SendMoneyParams>) =>
    nav.push('PostAuth', { screen: 'Reasons', params: { ...params, ...changes } });
  function skip() {
    clicked('(KA) Send & Receive Clicked Skip on Add a Note Screen', { mode });
    openNext({});
  }

  return (
    <FormPage
      title="Add a note"
      subTitle="It’s always better to express yourself & let people know why you are sending money."
      headerRightComponent={
        <Press onPress={skip} px="s4" py="s3">
          <Text preset="body bold" underline>
            Skip
          </Text>
        </Press>
      }
      buttonLabel="Continue"
      disabled={!note}
      onSubmit={() => {
        clicked('(KA) Send & Receive Clicked Continue on Add a Note Screen', { mode });
        openNext({ note });
      }}
    >
      <CustomImage
        source={pictureAddress('kivo-app/images/addnote-thankyou-banner')}
        style={{ width: BANNER, height: BANNER * 0.38, marginBottom: 16 }}
      />
      <TextField
        placeholder="Write a note"
        multiline
        boxHeight={110}
        maxLength={MAX_LENGTH}
        value={note}
        onChangeText={setNote}
        onBlur={() => entered('(KA) Send & Receive Added a Note on Add a Note Screen', { mode })}
      />
      <Text preset="small" color="secondary" align="right" style={{ marginTop: -8 }}>
        {`${note.length}/${MAX_LENGTH}`}
      </Text>
    </FormPage>
  );
}
