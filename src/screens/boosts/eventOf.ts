import type { BoostOffer } from '../../operations/rewardResponses';

/** The details of a boost in analytics events. */
export const eventOf = ({ offerAmount, offerTitle, status, offerChangeDate, category }: BoostOffer) => ({
  Amount: offerAmount,
  CardName: offerTitle,
  Status: status,
  CardAvailability: offerChangeDate ?? '',
  BoostType: category,
});
