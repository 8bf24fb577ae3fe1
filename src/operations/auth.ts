import { graphql } from './graphql';

export const environmentVariablesQuery = graphql(`
  query getKivoMobileEnv($input: KivoMobileEnvInput) {
    getKivoMobileEnv(input: $input)
  }
`);

/** Sends a sign-in code to the user. */
export const cognitoSigninCodeMutation = graphql(`
  mutation cognitoSigninCode($input: cognitoInput) {
    cognitoSigninCode(input: $input)
  }
`);

/** Signs in with the code. */
export const cognitoSigninMutation = graphql(`
  mutation cognitoSignin($input: cognitoInput) {
    cognitoSignin(input: $input)
  }
`);

/** Registers the phone after a sign-in. */
export const userLoginMutation = graphql(`
  mutation userLogin($input: DeviceTokenInput) {
    userLogin(input: $input) {
      success
      userId
      userSettings
      showPopup
      statusBar
      showOnboarding
      userDetails
    }
  }
`);

/** @public */
export const refreshTokenMutation = graphql(`
  mutation refreshJWTToken($input: cognitoInput) {
    refreshJWTToken(input: $input)
  }
`);

export const signOutMutation = graphql(`
  mutation cognitoSignOut($input: cognitoInput) {
    cognitoSignOut(input: $input)
  }
`);

export const sendOTPtoEmailMutation = graphql(`
  mutation sendOTPtoEmail($input: cognitoInput) {
    sendOTPtoEmail(input: $input)
  }
`);

export const sendPhoneOTPMutation = graphql(`
  mutation sendOTPtoPhone($input: cognitoInput) {
    sendOTPtoPhone(input: $input)
  }
`);

/** The token for marketing automation. */
export const iterableJwtQuery = graphql(`
  query getIterableKivoJWT($input: getIterableJWTInput) {
    getIterableKivoJWT(input: $input)
  }
`);

export const deviceCheck = graphql(`
  mutation($input: deviceCheckInput) {
    deviceCheck(input: $input)
  }
`);

/** Signs in with the phone's id only, after the user has passed the lock. */
export const autoLoginWithDevice = graphql(`
  mutation autoLoginWithDevice($input: DeviceTokenInput) {
    autoLoginWithDevice(input: $input)
  }
`);

export const getAutoSuggestedKivoTag = graphql(`
  query getKivoTagSuggestions {
    getKivoTagSuggestions
  }
`);
