import { graphql } from './graphql';

export const initializeTaxFilingMutation = graphql(`
  mutation initializeTaxFiling($input: StripeTaxInput) {
    initializeTaxFiling(input: $input)
  }
`);

export const getColumnTaxReturnMutation = graphql(`
  mutation getColumnTaxReturn($input: StripeTaxInput) {
    getColumnTaxReturn(input: $input)
  }
`);

export const addColumnTaxEventMutation = graphql(`
  mutation addColumnTaxEvent($input: EventInput) {
    addColumnTaxEvent(input: $input)
  }
`);

export const updateTaxUserDataMutation = graphql(`
  mutation updateTaxUserData($input: StripeTaxInput) {
    updateTaxUserData(input: $input)
  }
`);

export const createTaxStripeCheckoutSessionMutation = graphql(`
  mutation createTaxStripeCheckoutSession($input: StripeTaxInput) {
    createTaxStripeCheckoutSession(input: $input)
  }
`);

export const updatePaymentStatusMutation = graphql(`
  mutation updatePaymentStatus($input: StripeTaxInput) {
    updatePaymentStatus(input: $input)
  }
`);

export const getConfig = graphql(`
  query getConfig($input: ConfigInput) {
    getConfig(input: $input)
  }
`);
