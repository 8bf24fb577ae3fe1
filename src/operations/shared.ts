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

export const userAccountsQuery = graphql(`
  query getAccounts($userSub: String) {
    getAccounts(userSub: $userSub) {
      _id mask sourceAccountId sourceUserId institutionId balances { available current iso_currency_code
      limit unofficial_currency_code } name officialName subType type accountNumber routingNumber
      accountName bankName accountType accountSubType dwollaPrimary dwollaUrl utilization isVerified
      cardLinkStatus linkedCards instantTransfer isPrimary removable
    }
  }
`);

export const getDepositoryAccountsQuery = graphql(`
  query {
    getDepositoryAccounts {
      sourceAccountId sourceUserId accountName accountType accountSubType cardLinkStatus mask balances {
      available } _id isVerified institutionId bankName imageId
    }
  }
`);

export const getAuthorizedAccountsQuery = graphql(`
  query getAuthorizedAccounts($source: String!) {
    getAuthorizedAccounts(source: $source) {
      sourceAccountId sourceUserId accountName accountType accountSubType mask balances { available } _id
      isVerified cardLinkStatus institutionId instantTransfer imageId
    }
  }
`);

export const getPrimaryBankAccount = graphql(`
  query {
    getPrimaryBankAccount
  }
`);

export const removeAccountsQuery = graphql(`
  mutation removeAccount($accountIds: [String], $budgetRecalculationRequired: Boolean, $primAccChange: Boolean) {
    removeAccount(
      accountIds: $accountIds
      budgetRecalculationRequired: $budgetRecalculationRequired
      primAccChange: $primAccChange
    ) { deleted }
  }
`);

export const reEvalUserQualificationQuery = graphql(`
  query {
    reEvalUserQualification
  }
`);

export const getUserLinkedCards = graphql(`
  query {
    getUserLinkedCards
  }
`);

export const createAttachStripePaymentMethod = graphql(`
  mutation createAttachStripePaymentMethod($input: StripeInput) {
    createAttachStripePaymentMethod(input: $input)
  }
`);

export const removeUserLinkedCardQuery = graphql(`
  mutation removeUserLinkedCard($input: StripeInput) {
    removeUserLinkedCard(input: $input)
  }
`);

export const getSubscriptionQuery = graphql(`
  mutation {
    manageSubscription
  }
`);

export const createStripeSubscription = graphql(`
  mutation createStripeSubscription($input: StripeInput) {
    createStripeSubscription(input: $input)
  }
`);

export const changeSubscription = graphql(`
  mutation changeSubscription($input: UserInput) {
    changeSubscription(input: $input)
  }
`);

export const fundsSummaryQuery = graphql(`
  query {
    fundsSummary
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

export const idProtectionQuery = graphql(`
  query {
    getIDPSummary
  }
`);

export const updateIdProtection = graphql(`
  mutation updateIDPSummary($input: UpdateIDPSummaryInput) {
    updateIDPSummary(input: $input)
  }
`);

export const removeIDPMonitoredData = graphql(`
  mutation removeIDPMonitoring($input: RemoveIDPMonitoringInput) {
    removeIDPMonitoring(input: $input) { success }
  }
`);

export const getIDPAlerts = graphql(`
  query {
    getIDPAlerts
  }
`);

export const getIDPInsuranceInfo = graphql(`
  query {
    getIDPInsuranceInfo
  }
`);

export const updateAlertSeenStatus = graphql(`
  mutation markAlertSeen($input: MarkAlertSeenInput) {
    markAlertSeen(input: $input) { success }
  }
`);

export const getInstitutions = graphql(`
  query {
    getInstitution {
      institutionId
      institution { country_codes logo primary_color name mfa mfa_code_type }
    }
  }
`);

export const setPreferredCommunication = graphql(`
  mutation setPreferredChannel($input: UserCommInput) {
    setPreferredChannel(input: $input)
  }
`);

export const userNotificationsQuery = graphql(`
  query userNotifications($input: UserNotificationInput) {
    userNotifications(input: $input)
  }
`);

export const markNotificationsRead = graphql(`
  mutation markNotificationsRead {
    markNotificationsRead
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

/** @public */
export const idProtectionMutation = graphql(`
  mutation modifyIDPparameters($input: ArrayIDPparams) {
    modifyIDPparameters(input: $input)
  }
`);

/** @public */
export const getInstitutionById = graphql(`
  query getInstitutionByIds($input: InstitutionInput) {
    getInstitutionByIds(input: $input)
  }
`);

/** @public */
export const getInstitutionsList = graphql(`
  query {
    getInstitutionsList { institutionName connectPreference blocked }
  }
`);

/** @public */
export const updateSwipeCard = graphql(`
  mutation updateSwipecard($input: updateSwipecardInput!) {
    updateSwipecard(input: $input)
  }
`);

export type UserDetail = NonNullable<ResultOf<typeof userQuery>['getUser']>;
