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

/** A page of the cards that the person has bookmarked. */
export const getBookmarkedCards = graphql(`
  query getBookmarkedCards($input: GetBookmarkedCardsInput) {
    getBookmarkedCards(input: $input)
  }
`);

export const likeCard = graphql(`
  mutation helpfulCard($input: FeedCardInput) {
    helpfulCard(input: $input) {
      success
    }
  }
`);

export const dislikeCard = graphql(`
  mutation unhelpfulCard($input: FeedCardInput) {
    unhelpfulCard(input: $input) {
      success
    }
  }
`);

export const markCardAsBookmarked = graphql(`
  mutation bookmarkCard($input: FeedCardInput) {
    bookmarkCard(input: $input) {
      success
    }
  }
`);

export const addNoteToCard = graphql(`
  mutation addNoteToCard($input: AddNoteToCardInput) {
    addNoteToCard(input: $input) {
      success
    }
  }
`);

export const reportCard = graphql(`
  mutation reportCard($input: ReportCardInput) {
    reportCard(input: $input) {
      success
    }
  }
`);

export const remindLater = graphql(`
  mutation remindLater($input: RemindLaterInput) {
    remindLater(input: $input) {
      success
    }
  }
`);

/** Likes, notes and reports of ads are kept by those who place them. */
export const updateAdUserPreferencesMutation = graphql(`
  mutation updateAdUserPreferences($input: JSON) {
    updateAdUserPreferences(input: $input)
  }
`);
