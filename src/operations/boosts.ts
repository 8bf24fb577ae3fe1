import { graphql } from './graphql';

export const getCashBoostData = graphql(`
  query {
    getCashboostOffers
  }
`);

export const getCashBoostHistory = graphql(`
  query {
    getCashboostHistory
  }
`);
