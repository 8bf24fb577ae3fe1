import { graphql } from './graphql';

export const sendMoney = graphql(`
  mutation sendMoney($input: sendMoneyInput) {
    sendMoney(input: $input)
  }
`);

/** Sent through the vault (`isVGS`). */
export const searchKivoTag = graphql(`
  query searchKivoTag($input: VarnHandleInput) {
    searchKivoTag(input: $input) {
      success varnHandle message
      userDetails { id email firstName middleName lastName phoneNumber varnHandle profileImage }
    }
  }
`);

/** Sent through the vault (`isVGS`). */
export const getRecentTransfers = graphql(`
  query getRecentTransfers {
    getRecentTransfers
  }
`);

export const getReceiveMoneyQRCode = graphql(`
  query getReceiveMoneyQRCode($input: GetReceiveMoneyQRCode) {
    getReceiveMoneyQRCode(input: $input)
  }
`);

/** Returns a whole message that the user can share. */
export const getReceiveMoneyPaymentLink = graphql(`
  query getReceiveMoneyPaymentLink($input: GetReceiveMoneyPaymentLink) {
    getReceiveMoneyPaymentLink(input: $input)
  }
`);

export const cancelSendMoney = graphql(`
  mutation cancelSendMoney($input: CancelSendMoneyInput) {
    cancelSendMoney(input: $input)
  }
`);

export const updateSendMoneyMutation = graphql(`
  mutation updateSendMoney($input: updateSendMoneyInput) {
    updateSendMoney(input: $input)
  }
`);

export const getInternalTransferById = graphql(`
  query getInternalTransferById($id: String!) {
    getInternalTransferById(id: $id)
  }
`);

/** Sent through the vault (`isVGS`). */
export const fetchRecentMoneyReceiptsQuery = graphql(`
  query fetchRecentMoneyReceipts {
    fetchRecentMoneyReceipts
  }
`);

/** Sent through the vault (`isVGS`). */
export const receiveMoneyViaEmailSMSMutation = graphql(`
  mutation receiveMoneyViaEmailSMS($input: ReceiveMoneyInput) {
    receiveMoneyViaEmailSMS(input: $input)
  }
`);

/** Sent through the vault (`isVGS`). */
export const receiveMoneyMutation = graphql(`
  mutation receiveMoney($input: ReceiveMoneyApiInput) {
    receiveMoney(input: $input)
  }
`);

/** The receiver identifies the payment with `internalTransferId`. */
export const requestSendMoneyApproval = graphql(`
  mutation requestSendMoneyApproval($input: TransferApprovalInput) {
    requestSendMoneyApproval(input: $input)
  }
`);

/** Sent through the vault (`isVGS`). */
export const getTransferActivityDataQuery = graphql(`
  query getTransferActivityData($input: GetTransferActivityData) {
    getTransferActivityData(input: $input)
  }
`);

/** The sender identifies the request with `transferActivityId`. */
export const approveSendMoneyMutation = graphql(`
  mutation approveSendMoney($input: TransferApprovalInput) {
    approveSendMoney(input: $input)
  }
`);

/** The sender identifies the request with `transferActivityId`. */
export const sendMoneyDecline = graphql(`
  mutation sendMoneyDecline($input: TransferApprovalInput) {
    sendMoneyDecline(input: $input)
  }
`);
