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
