import { useState } from 'react';
import { ContactField, useContactEntry } from '../contact/ContactField';
import { Specimen } from '../gallery/Specimen';
import { OtpInput } from './OtpInput';
import { ResendCode } from './ResendCode';

const nothing = () => undefined;

export default function OtpGallery() {
  const [otp, setOtp] = useState('12');
  const contact = useContactEntry();
  return (
    <>
      <Specimen name="ContactField">
        <ContactField {...contact} />
        <ContactField
          {...contact}
          label="With an error"
          errorMessage="Please enter a valid email or phone number"
        />
      </Specimen>
      <Specimen name="OtpInput">
        <OtpInput otp={otp} setOtp={setOtp} />
      </Specimen>
      <Specimen name="OtpInput, wrong code">
        <OtpInput otp="4711" setOtp={nothing} isError label="Wrong code" />
      </Specimen>
      <Specimen name="OtpInput for a PIN">
        <OtpInput otp="123" setOtp={nothing} isSecret label="PIN" />
      </Specimen>
      <Specimen name="ResendCode, ready and waiting">
        <ResendCode canResend onPress={nothing} />
        <ResendCode canResend={false} onPress={nothing} />
      </Specimen>
    </>
  );
}
