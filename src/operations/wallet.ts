import { graphql } from './graphql';

export const fundsSummaryQuery = graphql(`
  query {
    fundsSummary
  }
`);

/** @public */
export const updateSwipeCard = graphql(`
  mutation updateSwipecard($input: updateSwipecardInput!) {
    updateSwipecard(input: $input)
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

export const getOrderGiftCardList = graphql(`
  query phazeGetOrderList($userId: String) {
    phazeGetOrderList(userId: $userId) {
      id accountId partnerRevenueSharePercent orderId productId productName externalUserId contentProviderCode
      voucherDiscountPercent baseCurrency faceValue cost deliveryFee productImage status commission
      phazeCommission voucherCurrency productDescription expiryAndValidity termsAndConditions howToUse
      faceValueInBaseCurrency vouchers { code pin voucherCurrency validityDate faceValue url }
    }
  }
`);
