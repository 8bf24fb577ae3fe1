import type { Session } from '../../stores/session';
import { formatPhoneNumber } from '../../utils/contact';
import type { VerifyOTPParams } from './codeScreenParams';

type Contact = Pick<Session, 'email' | 'phoneNumber' | 'isEmailVerifyOTPDroppedOffUser'>;

function displayNumber({ nonVgsData }: Partial<VerifyOTPParams>, { email, phoneNumber }: Contact): string {
  if (nonVgsData) return formatPhoneNumber(nonVgsData);
  const needsCode = !!email || !phoneNumber?.includes('+1');
  return `${needsCode ? '+1 ' : ''}${formatPhoneNumber(phoneNumber ?? '')}`;
}

export function codeHeading(params: Partial<VerifyOTPParams>, session: Contact) {
  const title = `Verify ${params.type}`;
  const sentTo = 'A 4 digit code was sent to ';
  const { userCurrentEmail, userCurrentPhonenumber, flow, isVGS } = params;
  if (userCurrentEmail) {
    return { title, subTitle: `${sentTo}${userCurrentEmail}.\nVerify email to update your phone number` };
  }
  if (userCurrentPhonenumber) {
    return {
      title,
      subTitle: `${sentTo}${userCurrentPhonenumber}.\nVerify phone number to update your email`,
    };
  }
  // The flag stays set when its screen closes, and the next code can be for something else. So the flow is checked too.
  if (session.isEmailVerifyOTPDroppedOffUser && flow === 'verify_identity') {
    const subTitle = `Welcome back! Finish your signup process by verifying your Email address, Code has been sent to ${session.email}`;
    return { title, subTitle };
  }
  const signInEmail = flow !== 'setting' && session.email;
  // Non-breaking spaces keep the number on one line.
  const number = displayNumber(params, session).replaceAll(' ', '\u00A0');
  const bold = signInEmail || (isVGS ? number : `your ${params.type}.`);
  return { title, subTitle: sentTo, bold };
}
