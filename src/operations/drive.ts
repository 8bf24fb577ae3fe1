import { graphql } from './graphql';

export const getKivodriverStatus = graphql(`
  query getKivodriverStatus {
    getKivodriverStatus
  }
`);
