import type { BoostOffer } from '../../operations/rewardAnswers';

/** What events tell of a boost. */
export const eventOf = ({ offerAmount, offerTitle, status, offerChangeDate, category }: BoostOffer) => ({
  Amount: offerAmount,
  CardName: offerTitle,
  Status: status,
  CardAvailability: offerChangeDate ?? '',
  BoostType: category,
});
