import { graphql } from './graphql';

export const getPreLinkTokenQuery = graphql(`
  query getPreLinkToken($input: InstitutionInput) {
    getPreLinkToken(input: $input)
  }
`);

export const preLinkAccountMutation = graphql(`
  mutation preLinkAccount($input: AccountInput) {
    preLinkAccount(input: $input) {
      success
    }
  }
`);

export const getLinkTokenQuery = graphql(`
  query getLinkToken($input: InstitutionInput) {
    getLinkToken(input: $input)
  }
`);

export const addAccountMutation = graphql(`
  mutation addAccount($input: AccountInput) {
    addAccount(input: $input) {
      success
    }
  }
`);

export const getPlaidLinkTokenForUpdateQuery = graphql(`
  query getPlaidLinkTokenForUpdate($input: UserInput) {
    getPlaidLinkTokenForUpdate(input: $input)
  }
`);

export const updatePlaidReauthStatusMutation = graphql(`
  mutation updatePlaidReauthStatus($input: LinkToken) {
    updatePlaidReauthStatus(input: $input)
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

export const getInstitutions = graphql(`
  query {
    getInstitution {
      institutionId
      institution { country_codes logo primary_color name mfa mfa_code_type }
    }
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

/**
 * @public
 * @alias
 */
export const attachStripePaymentMutation = createAttachStripePaymentMethod;

/**
 * @public
 * @alias
 */
export const cardStatusQuery = getCardStatus;
