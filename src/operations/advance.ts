import { graphql } from './graphql';

export const reEvalUserQualificationQuery = graphql(`
  query {
    reEvalUserQualification
  }
`);

export const userIncomeBillsQuery = graphql(`
  query {
    getUsersIncomeBills
  }
`);

export const updateIncomeTransactions = graphql(`
  mutation userIncomeReview($input: GraphQLJSON) {
    userIncomeReview(input: $input)
  }
`);

export const updateBillsTransactions = graphql(`
  mutation userBillsReview($input: GraphQLJSON) {
    userBillsReview(input: $input)
  }
`);

export const evalUserQualificationMutation = graphql(`
  mutation evalUserQualification($cheatSheetSections: Boolean, $force: Boolean) {
    evalUserQualification(cheatSheetSections: $cheatSheetSections, force: $force)
  }
`);

export const saveProsperasScoreMutation = graphql(`
  mutation saveProsperasScore($input: ProsperasInput) {
    saveProsperasScore(input: $input)
  }
`);

export const updateRatingReviewsCountMutation = graphql(`
  mutation {
    updateRatingReviewsCount {
      requestedRatingReviews
    }
  }
`);

export const getLateFeesWaiverQuery = graphql(`
  query {
    getLateFeeWaiverCategories
  }
`);

export const submitLateFeeWaiverMutation = graphql(`
  mutation submitLateFeeWaiver($input: LateFeeWaiverInput) {
    submitLateFeeWaiver(input: $input)
  }
`);
