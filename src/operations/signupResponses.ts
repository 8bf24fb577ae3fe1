import type { AuthenticationResult, PrefillData } from './authResponses';

export interface StatusFlags {
  sendUsersToWaitlist?: boolean;
  doshEnabled?: boolean;
  mediaAlphaEnabled?: boolean;
  prosperasEnabled?: boolean;
}

export interface Existing {
  phoneFound?: boolean;
  emailFound?: boolean;
  blocked?: boolean;
}

export interface OtpCheck {
  success?: boolean;
  loginResponse?: { AuthenticationResult?: AuthenticationResult };
}

export interface PhoneSaved {
  phoneFound?: boolean;
  blocked?: boolean;
  phoneNumber?: string;
}

export interface DobSaved {
  userId?: string;
  prefillError?: string | boolean;
  prefillData?: PrefillData;
  prefillDataTokenized?: PrefillData;
  loginResponse?: { AuthenticationResult?: AuthenticationResult };
}

export interface EmailSaved {
  kycCheck?: string;
  email?: string;
}
