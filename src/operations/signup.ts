import { graphql } from './graphql';

export const getStatusQuery = graphql(`
  query getStatus($input: DeviceTokenInput!) {
    getStatus(input: $input)
  }
`);

export const existingEmailPhoneQuery = graphql(`
  query checkExistingEmailPhone($input: EmailPhone) {
    checkExistingEmailPhone(input: $input)
  }
`);

/** @public */
export const verifyOTPAndPrefillMutation = graphql(`
  mutation verifyOtpAndPrefill($input: PrefillInput) {
    verifyOtpAndPrefill(input: $input)
  }
`);

export const createVarnUserMutation = graphql(`
  mutation createVarnUser($input: UserInput) {
    createVarnUser(input: $input) {
      success
      userSub
      userId
      emailOtpResponse
    }
  }
`);

export const emailOTPVerificationMutation = graphql(`
  mutation emailOTPverification($input: cognitoInput) {
    emailOTPverification(input: $input)
  }
`);

export const savePhoneAndSendOtpMutation = graphql(`
  mutation savePhoneAndSendOtp($input: cognitoInput) {
    savePhoneAndSendOtp(input: $input)
  }
`);

export const verifyPhoneOTPMutation = graphql(`
  mutation phoneOTPverification($input: cognitoInput) {
    phoneOTPverification(input: $input)
  }
`);

export const verifyUpdatedPhoneOTPMutation = graphql(`
  mutation verifyPhoneOtp($input: cognitoInput) {
    verifyPhoneOtp(input: $input)
  }
`);

export const saveDobAndPrefillMutation = graphql(`
  mutation saveDobAndPrefill($input: UserInput) {
    saveDobAndPrefill(input: $input)
  }
`);

export const saveEmailAndSendOtpMutation = graphql(`
  mutation saveEmailAndSendOtp($input: cognitoInput) {
    saveEmailAndSendOtp(input: $input)
  }
`);

export const verifyEmailOtpMutation = graphql(`
  mutation verifyEmailOtp($input: cognitoInput) {
    verifyEmailOtp(input: $input)
  }
`);

export const addUserToWaitListMutation = graphql(`
  mutation addUserToWaitlist($input: UserInput) {
    addUserToWaitlist(input: $input) {
      success
      userSub
      userId
      emailOtpResponse
      userLoanStatus
      waitListNumber
      plaidLinked
    }
  }
`);
