import { graphql } from './graphql';

export const getKivodriverStatus = graphql(`
  query getKivodriverStatus {
    getKivodriverStatus
  }
`);

export const getKivodriveUser = graphql(`
  query getKivodriveUser {
    getKivodriveUser
  }
`);

export const deactivateKivodriver = graphql(`
  mutation deactivateKivodriver {
    deactivateKivodriver
  }
`);
