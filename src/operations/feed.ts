import { graphql } from './graphql';

/** Loads a page of the feed, or a single card with `cardId`. */
export const getPrimaryCards = graphql(`
  query getPrimaryCards($input: GetPrimaryCardInput) {
    getPrimaryCards(input: $input)
  }
`);

/** The feed cards about budgets. */
export const getPfmInsights = graphql(`
  query getPfmInsights($input: GetPfmInsightsInput) {
    getPfmInsights(input: $input)
  }
`);

/** The screen that a card opens. */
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

/** Reports to an ad's provider what happened with it: "impression", "click" or "redirect-success". */
export const createAdEventMutation = graphql(`
  mutation createAdEvent($input: JSON) {
    createAdEvent(input: $input)
  }
`);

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

/** Likes, notes and reports of ads are saved by the ad service, not with those of other cards. */
export const updateAdUserPreferencesMutation = graphql(`
  mutation updateAdUserPreferences($input: JSON) {
    updateAdUserPreferences(input: $input)
  }
`);
