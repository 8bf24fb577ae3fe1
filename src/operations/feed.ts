import { graphql } from './graphql';

/** A page of the feed, or with `cardId` one card. */
export const getPrimaryCards = graphql(`
  query getPrimaryCards($input: GetPrimaryCardInput) {
    getPrimaryCards(input: $input)
  }
`);

/** The cards that speak of the budget. */
export const getPfmInsights = graphql(`
  query getPfmInsights($input: GetPfmInsightsInput) {
    getPfmInsights(input: $input)
  }
`);

export const getSecondaryCardImpactQuery = graphql(`
  query getSecondaryCardImpact($input: GetSecondaryCardImpactInput) {
    getSecondaryCardImpact(input: $input)
  }
`);
