import { graphql } from './graphql';

export const getSubscriptionQuery = graphql(`
  mutation {
    manageSubscription
  }
`);

export const createStripeSubscription = graphql(`
  mutation createStripeSubscription($input: StripeInput) {
    createStripeSubscription(input: $input)
  }
`);

export const changeSubscription = graphql(`
  mutation changeSubscription($input: UserInput) {
    changeSubscription(input: $input)
  }
`);
