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
