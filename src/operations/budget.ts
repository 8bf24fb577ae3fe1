import { graphql } from './graphql';

export const getBudgetProjections = graphql(`
  query getPfmBudgetProjections {
    getPfmBudgetProjections
  }
`);

export const updatePfmBudgetProjections = graphql(`
  mutation updatePfmBudgetProjections($input: GraphQLJSON) {
    updatePfmBudgetProjections(input: $input) {
      success
    }
  }
`);

export const getPfmHomeQuery = graphql(`
  query getPfmHome($input: GetPfmHomeInput) {
    getPfmHome(input: $input)
  }
`);

export const getPfmCategoriesQuery = graphql(`
  query getPfmCategories {
    getPfmCategories
  }
`);

export const getAllCategories = graphql(`
  query getAllCategories($input: GetAllCategoriesInput) {
    getAllCategories(input: $input)
  }
`);

/** Sent through the vault (`isVGS`). */
export const getTransactionByIdQuery = graphql(`
  query getTransactionById($input: GetTransactionByIdInput) {
    getTransactionById(input: $input)
  }
`);

export const updateTransactionMutation = graphql(`
  mutation updateTransaction($input: TransactionUpdate) {
    updateTransaction(input: $input) {
      _id name userId amount date transactionCategory transactionType institutionId
      location { address city region postal_code country lat lon store_number }
      pending sourceAccountId sourceTransactionId currencyCode sourceCategories sourceCategoryId notes isRecurring
      status merchantName txnStatus txnStatusLog varnMerchantName isSubscription
    }
  }
`);

/** @public */
export const resetPfmSettings = graphql(`
  mutation resetPfmSettings {
    resetPfmSettings {
      success
    }
  }
`);

export const pfmSettings = graphql(`
  query getPfmSettings {
    getPfmSettings
  }
`);

export const updatePfmSettings = graphql(`
  mutation updatePfmSettings($input: UpdatePfmSettingsInput) {
    updatePfmSettings(input: $input) {
      success
    }
  }
`);
