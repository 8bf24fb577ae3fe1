import { graphql, type ResultOf } from './graphql';

export const userQuery = graphql(`
  query getUser {
    getUser {
      email firstName middleName lastName userSub phoneNumber dob incomeDetails jobDetails identityDocuments
      address1 address2 city state zipCode ssn idDoc varnHandle profileImage aboutUs bbvaConsumer
      userLoanStatus waitListNumber phoneVerified emailVerified hasActiveStripeLink requestedRatingReviews
      signupDate userId gender maritalStatus personalInfo tncAccepted isWebSignup subscriptionChangeType
      subscriptionChangeModalSeen appOnboardedVersion withdrawalBlocked hasPendingSubscriptions
      fundReturnStatus hasPendingPayments kivoStatus plaidStatus plaidAccountsLinked checkingAccountsLinked
      checkingAccountsPreLinked primaryBankCardStatus lotteryOnboarded lotterySettings
      lotteryLastDepositFailed lotteryRecurDepositFailed pendingLotteryTickets lastLogin
      lotteryRecurringSetup varnUnlockLevels qualifiedLoanAmount unlockedLoanAmount lastContactChangedAt
      shown100Klottery userIncomeReviewed userBillsReviewed isOnSupportedAppVersion lotteryBalance
      repaymentDuration pinwheelLinked incomeAccountLinkedThroughPlaid subscriptionFees socureStatus
      subscriptionPlan joiningRefCode signupChannel missingEmployerAdded emailHash showRateUsPopUp
      preApprovalDoneAt userAccountStatus workType arrayUserId referralCode kycFailurePlatform kycCheck
      latestAndroidVersion latestiOSVersion accessibleAmountTillDebitCardVerification meta
      primaryBankAccountId defaultProfileImageId recommendedSubscriptionPlans tokenizeEmail
      tokenizePhoneNumber unreadNotificationCount pfmDetails carouselsExplored isTaxUser
      newMoneyReceiptsAvailable freeTrialAvailed featuresExplored isOldWaitlistUser freeTrialEndDate
      lastUsedAppVersion isKycCompleted sardineStatus brellaAvailed updateDetailAfterBlock adUserDetails
    }
  }
`);

export const updateUserMutation = graphql(`
  mutation updateUser($input: UserInput) {
    updateUser(input: $input) {
      success email firstName middleName lastName userSub phoneNumber dob incomeDetails jobDetails
      identityDocuments address1 address2 city state zipCode ssn idDoc varnHandle profileImage aboutUs
      bbvaConsumer userLoanStatus waitListNumber phoneVerified emailVerified hasActiveStripeLink
      requestedRatingReviews signupDate userId gender maritalStatus personalInfo tncAccepted isWebSignup
      subscriptionChangeModalSeen appOnboardedVersion withdrawalBlocked hasPendingSubscriptions
      fundReturnStatus hasPendingPayments kivoStatus plaidStatus plaidAccountsLinked primaryBankCardStatus
      lotteryOnboarded lotterySettings lotteryLastDepositFailed lotteryRecurDepositFailed
      pendingLotteryTickets lastLogin lotteryRecurringSetup varnUnlockLevels qualifiedLoanAmount
      unlockedLoanAmount lastContactChangedAt shown100Klottery userIncomeReviewed userBillsReviewed
      isOnSupportedAppVersion lotteryBalance repaymentDuration pinwheelLinked
      incomeAccountLinkedThroughPlaid subscriptionFees socureStatus subscriptionPlan joiningRefCode
      signupChannel missingEmployerAdded emailHash preApprovalDoneAt userAccountStatus workType arrayUserId
      referralCode kycFailurePlatform kycCheck latestAndroidVersion latestiOSVersion
      accessibleAmountTillDebitCardVerification primaryBankAccountId defaultProfileImageId
      recommendedSubscriptionPlans tokenizeEmail tokenizePhoneNumber unreadNotificationCount pfmDetails
      carouselsExplored freeTrialAvailed featuresExplored
    }
  }
`);

export const varnHandleUpdateMutation = graphql(`
  mutation checkAndStoreVarnHandle($input: VarnHandleInput) {
    checkAndStoreVarnHandle(input: $input)
  }
`);

export const deactivateAccountMutation = graphql(`
  mutation {
    deactivateUserAccount(confirmDeactivation: true)
  }
`);

export const reactivateUserAccountMutation = graphql(`
  mutation reactivateUserAccount($input: Boolean) {
    reactivateUserAccount(confirmReactivation: $input)
  }
`);

export const updateProfileImageMutation = graphql(`
  mutation updateProfileImage($input: UserInput) {
    updateProfileImage(input: $input) { profileImage }
  }
`);

export const preSignedUrlQuery = graphql(`
  query getPreSignedUrl($input: MediaInput) {
    getPreSignedUrl(input: $input)
  }
`);

export const storeUserFeedbackData = graphql(`
  mutation storeUserFeedback($input: storeUserFeedbackInput) {
    storeUserFeedback(input: $input)
  }
`);

export const rateUsAction = graphql(`
  mutation setUserRatingAction($input: SetUserRatingActionInput) {
    setUserRatingAction(input: $input)
  }
`);

export const setPreferredCommunication = graphql(`
  mutation setPreferredChannel($input: UserCommInput) {
    setPreferredChannel(input: $input)
  }
`);

export const markCarouselAsExploredMutation = graphql(`
  mutation markCarouselAsExplored($input: MarkFeatureAsExploredInput) {
    markCarouselAsExplored(input: $input)
  }
`);

export const markFeatureAsExploredMutation = graphql(`
  mutation markFeatureAsExplored($input: MarkFeatureAsExploredInput) {
    markFeatureAsExplored(input: $input)
  }
`);

/**
 * A paywall that was answered counts as an explored feature too.
 * @alias
 */
export const markPayWallFeatureAsExploredMutation = markFeatureAsExploredMutation;

/** @public */
export const userAccountStatusQuery = graphql(`
  query {
    getUserAccountsStatus
  }
`);

export type UserDetail = NonNullable<ResultOf<typeof userQuery>['getUser']>;

/** @public */
export const existingUsernameQuery = graphql(`
  query checkVarnHandle($input: VarnHandleInput) {
    checkVarnHandle(input: $input)
  }
`);
