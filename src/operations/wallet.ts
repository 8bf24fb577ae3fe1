import { graphql } from './graphql';
import { createAttachStripePaymentMethod as attachCard } from './shared';

export const checkInstitutionLinkStatusQuery = graphql(`
  query {
    checkForInstitutionLinkStatus
  }
`);

export const userInstitutionsQuery = graphql(`
  query {
    getUserInstitutions
  }
`);

export const getCardStatus = graphql(`
  query getCardStatus($input: StripeInput) {
    getCardStatus(input: $input)
  }
`);

export const reVerifyDebitCardMutation = graphql(`
  mutation reVerifyDebitCard($input: CardInput) {
    reVerifyDebitCard(input: $input)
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

export const getRefundablePaymentsByCard = graphql(`
  query getRefundablePaymentsByCard($input: GetRefundablePaymentsByCardInput) {
    getRefundablePaymentsByCard(input: $input)
  }
`);

export const refundTransactionMutation = graphql(`
  mutation refundTransaction($input: RefundTransactionInput) {
    refundTransaction(input: $input)
  }
`);

export const kivoWithdrawal = graphql(`
  mutation kivoWithdrawal($input: TransferInput) {
    kivoWithdrawal(input: $input)
  }
`);

export const transactionsQuery = graphql(`
  query getTransactions($input: GetTransactionsInput) {
    getTransactions(input: $input) {
      _id userId amount date transactionCategory transactionType institutionId name notes
      location { address city region postal_code country lat lon store_number }
      isRecurring sourceAccountId sourceTransactionId currencyCode sourceCategories sourceCategoryId merchantName
      pending txnStatus txnStatusLog isSubscription varnMerchantName txnImageId merchantLogoId categoryLogoId
      profileLogoData letterLogoId logoPath
    }
  }
`);

export const refundStripeTransaction = graphql(`
  mutation refundStripeTransaction($input: RefundStripeTransactionInput) {
    refundStripeTransaction(input: $input)
  }
`);

export const verifyVelocityCheckQuery = graphql(`
  query verifyVelocityCheck($input: velocityCheckInput) {
    verifyVelocityCheck(input: $input)
  }
`);

export const getAmountBreakdownForTransferId = graphql(`
  query getAmountBreakdownForTransferId($input: TransferInput) {
    getAmountBreakdownForTransferId(input: $input)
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

/** @public */
export const withdrawAmountMutation = graphql(`
  mutation withdrawAmount($input: TransferInput) {
    withdrawAmount(input: $input)
  }
`);

/** @public */
export const makeLoanRepaymentsQuery = graphql(`
  mutation makeLoanRepayments($input: LoanPaymentInput) {
    makeLoanRepayments(input: $input)
  }
`);

export const kivoDeposit = graphql(`
  mutation kivoDeposit($input: WalletInput) {
    kivoDeposit(input: $input)
  }
`);

/** @public */
export const createAttachStripePaymentMethod = attachCard;

/** @public */
export const attachStripePaymentMutation = attachCard;

/**
 * @public
 * @alias
 */
export const cardStatusQuery = getCardStatus;
