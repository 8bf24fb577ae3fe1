import { graphql } from './graphql';

export const getCreditScoreSummary = graphql(`
  query {
    getCreditScoreSummary
  }
`);

export const getCreditAlerts = graphql(`
  query {
    getCreditAlerts
  }
`);

export const calculateDebtToIncomeRatio = graphql(`
  query calculateDebtToIncomeRatio($input: debtToIncomeInput) {
    calculateDebtToIncomeRatio(input: $input) {
      success
      data
    }
  }
`);

export const getSimulatedScore = graphql(`
  mutation simulateCreditScore($input: simulateCreditInput) {
    simulateCreditScore(input: $input) {
      success
      score
    }
  }
`);
