import { graphql } from './graphql';

export const getPreLinkTokenQuery = graphql(`
  query getPreLinkToken($input: InstitutionInput) {
    getPreLinkToken(input: $input)
  }
`);

export const preLinkAccountMutation = graphql(`
  mutation preLinkAccount($input: AccountInput) {
    preLinkAccount(input: $input) {
      success
    }
  }
`);

export const getLinkTokenQuery = graphql(`
  query getLinkToken($input: InstitutionInput) {
    getLinkToken(input: $input)
  }
`);

export const addAccountMutation = graphql(`
  mutation addAccount($input: AccountInput) {
    addAccount(input: $input) {
      success
    }
  }
`);

export const getPlaidLinkTokenForUpdateQuery = graphql(`
  query getPlaidLinkTokenForUpdate($input: UserInput) {
    getPlaidLinkTokenForUpdate(input: $input)
  }
`);

export const updatePlaidReauthStatusMutation = graphql(`
  mutation updatePlaidReauthStatus($input: LinkToken) {
    updatePlaidReauthStatus(input: $input)
  }
`);
