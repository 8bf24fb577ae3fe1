import { graphql } from './graphql';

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

export const getDoshJWTQuery = graphql(`
  query {
    getDoshJWT
  }
`);
