import { useState } from 'react';
import { FormPage } from '../../components/layout/FormPage';
import { Avatar } from '../../components/ui/Avatar';
import { Stack } from '../../components/ui/Stack';
import { Text } from '../../components/ui/Text';
import { TextField } from '../../components/ui/TextField';
import { pictureOf, type Receiver } from '../../domains/payments/receiver';
import { useReported } from '../../hooks/useOpened';
import { useParams } from '../../hooks/useParams';
import { useServices } from '../../services/useServices';

declare module '../../constants/routes' {
  interface ScreenParams {
    NewContactName: { contact: NewContact };
  }
}

/** A recipient of whom only the phone number is known. */
export interface NewContact extends Pick<Receiver, 'displayName' | 'profileImage' | 'defaultProfileImageId'> {
  destination?: { phone?: string };
}

const plain = { autoCorrect: false, autoCapitalize: 'none' } as const;

/** The user enters a name for a phone number that they want to pay. */
export default function NewContactName() {
  const { nav } = useServices();
  const { contact = {} } = useParams<'NewContactName'>();
  const [firstName, setFirstName] = useState('');
  const [lastName, setLastName] = useState('');
  useReported('opened', '(KA) Opened Send User');

  // `displayName` is often only the phone number.
  const initials = contact.displayName?.replace(/[()\s-]/g, '').slice(0, 2);

  function sendToAmountScreen() {
    const displayName = `${firstName} ${lastName}`;
    const params = { contact: { displayName, destination: { phone: contact.destination?.phone } } };
    nav.push('PostAuth', { screen: 'EnterAmountSendMoney', params });
  }

  return (
    <FormPage
      title="New Contact"
      buttonLabel="Continue"
      disabled={!firstName && !lastName}
      onSubmit={sendToAmountScreen}
    >
      <Stack row align="center" gap="s4" mb="s6">
        <Stack aria-hidden>
          <Avatar size={48} initials={initials} picture={pictureOf(contact)} />
        </Stack>
        <Text preset="bold" shrink>{`To ${contact.displayName ?? ''}`}</Text>
      </Stack>
      <Text preset="heading" role="heading" mb="s4">
        Enter name
      </Text>
      <TextField {...plain} label="First name" value={firstName} onChangeText={setFirstName} />
      <TextField {...plain} label="Last name" value={lastName} onChangeText={setLastName} />
    </FormPage>
  );
}
