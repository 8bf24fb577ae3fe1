import { graphql } from './graphql';

export const getCreditScoreSummary = graphql(`
  query {
    getCreditScoreSummary
  }
`);
