import { graphql } from './graphql';

export const getCashBoostData = graphql(`
  query {
    getCashboostOffers
  }
`);

export const getCashBoostHistory = graphql(`
  query {
    getCashboostHistory
  }
`);

export const getHalloweenCampaignStats = graphql(`
  query getHalloweenCampaignStats {
    getHalloweenCampaignStats
  }
`);

export const scratchCard = graphql(`
  mutation scratchHalloweenCard {
    scratchHalloweenCard
  }
`);

export const listRewards = graphql(`
  query listRewards($input: RewardSearchQuery) {
    listRewards(input: $input)
  }
`);

export const getRewardById = graphql(`
  query getRewardById($input: GetById) {
    getRewardById(input: $input)
  }
`);

export const listRewardOrders = graphql(`
  query listRewardOrders {
    listRewardOrders
  }
`);

/** @public */
export const searchGiftCards = graphql(`
  query phazeSearchGiftCardByName($amount: Float, $pageNo: Int, $searchText: String) {
    phazeSearchGiftCardByName(country: "USA", value: $amount, pageno: $pageNo, brandname: $searchText) {
      brands { brandName countryName currency denominations productId productImage discount minval maxval }
      totalGiftCards pageNo limit
    }
  }
`);

/** @public */
export const getGiftCardDetails = graphql(`
  query phazeSingleGiftCardDetails($Id: String) {
    phazeSingleGiftCardDetails(currency: "USD", brandid: $Id) {
      brandName countryName currency productId productImage productDescription termsAndConditions howToUse
      expiryAndValidity discount denominations minval maxval
    }
  }
`);

/** @public */
export const orderGiftCard = graphql(`
  query phazeOrderGiftCard($Id: Float, $price: Float) {
    phazeOrderGiftCard(orderId: "", externalUserId: "", price: $price, productId: $Id) {
      id
    }
  }
`);

/** @public */
export const getOrderDetails = graphql(`
  query phazeTransactionLookup($orderId: String) {
    phazeTransactionLookup(orderId: $orderId)
  }
`);

export const getDoshJWTQuery = graphql(`
  query {
    getDoshJWT
  }
`);
