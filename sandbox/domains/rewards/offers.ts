import { dollars } from '../../money/ledger';
import { DAY } from '../../money/wallet';
import type { Person } from '../../people/person';

const since = Date.now();
const later = (days: number) => new Date(since + days * DAY).toISOString();

/** The part of the summary of funds that tells of offers. */
export function offersSummary({ offers = {} }: Person, now: number) {
  const { boost, campaign, cashBack = 0 } = offers;
  const powerPlayExpireAt = boost?.powerPlayHours && later(boost.powerPlayHours / 24);
  const isPowerPlayOn = !!powerPlayExpireAt && Date.parse(powerPlayExpireAt) > now;
  return {
    cashboostDetails: {
      ...{ isCashboostAvailable: !!boost, isNewToCashboost: !!boost?.isNew, isPowerPlayOn },
      ...(boost && { cashboostAmount: dollars(boost.cents), subText: boost.text }),
      ...(isPowerPlayOn && { powerPlayExpireAt, powerPlayOfferAmount: 5 }),
    },
    cashBackEarned: dollars(cashBack),
    ...(campaign && { halloweenCampaignEndTime: later(campaign.days) }),
  };
}
