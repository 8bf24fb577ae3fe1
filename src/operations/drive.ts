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

export const updateKivodriveUserScreen = graphql(`
  mutation updateKivodriveUserScreen($input: JSON) {
    updateKivodriveUserScreen(input: $input)
  }
`);

export const getKivodriveSupportedStateDetails = graphql(`
  query getKivodriveSupportedStateDetails {
    getKivodriveSupportedStateDetails
  }
`);

export const createKivodriver = graphql(`
  mutation createKivodriver {
    createKivodriver
  }
`);

export const activateKivodriver = graphql(`
  mutation activateKivodriver {
    activateKivodriver
  }
`);

export const deactivateKivodriver = graphql(`
  mutation deactivateKivodriver {
    deactivateKivodriver
  }
`);

export const getKivodriverTrips = graphql(`
  query getKivodriverTrips($input: JSON) {
    getKivodriverTrips(input: $input)
  }
`);

export const deleteKivodriverTrip = graphql(`
  mutation deleteKivodriverTrip($input: JSON) {
    deleteKivodriverTrip(input: $input)
  }
`);

/** Saves the user's answers for insurers, or only their current insurer. */
export const updateAdUserDetailsMutation = graphql(`
  mutation updateAdUserDetails($input: JSON) {
    updateAdUserDetails(input: $input)
  }
`);

export const getInsuranceQuotesQuery = graphql(`
  query getInsuranceQuotes {
    getInsuranceQuotes
  }
`);
