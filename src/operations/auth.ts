import { graphql } from './graphql';

export const environmentVariablesQuery = graphql(`
  query getKivoMobileEnv($input: KivoMobileEnvInput) {
    getKivoMobileEnv(input: $input)
  }
`);

/** Asks for a sign-in code. */
export const cognitoSigninCodeMutation = graphql(`
  mutation cognitoSigninCode($input: cognitoInput) {
    cognitoSigninCode(input: $input)
  }
`);

/** Answers the challenge with the code. */
export const cognitoSigninMutation = graphql(`
  mutation cognitoSignin($input: cognitoInput) {
    cognitoSignin(input: $input)
  }
`);

/** Registers the device that was signed in. */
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

/** The token by which marketing automation knows the person. */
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

/** Signs in by the device alone, after its lock was passed. */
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
