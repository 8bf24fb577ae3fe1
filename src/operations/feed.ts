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

/** The page behind a card. */
export const getSecondaryCardQuery = graphql(`
  query getSecondaryCard($input: GetSecondaryCardInput) {
    getSecondaryCard(input: $input)
  }
`);

export const getUpcomingSpendsQuery = graphql(`
  query getUpcomingSpends($input: GetUpcomingSpendsInput) {
    getUpcomingSpends(input: $input)
  }
`);

export const getSecondaryCardImpactQuery = graphql(`
  query getSecondaryCardImpact($input: GetSecondaryCardImpactInput) {
    getSecondaryCardImpact(input: $input)
  }
`);

/** Tells an ad's provider what became of it: "impression", "click" or "redirect-success". */
export const createAdEventMutation = graphql(`
  mutation createAdEvent($input: JSON) {
    createAdEvent(input: $input)
  }
`);
